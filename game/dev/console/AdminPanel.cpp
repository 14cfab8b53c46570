/*
 * Keeps the console object switched on or off to match the activator's flag, both at Init and
 * whenever the activator raises its event. Once unlocked, the console starts with its log window
 * closed and its small button shown.
 */
#include "game/dev/console/AdminPanel.h"

#include "game/dev/console/ConsoleActivator.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/dev/console/LogConsole.h"

DESCRIBE(AdminPanel) {
    FIELDS(Console, PassPhrase);
    NEEDS(Console);
    METHODS(Init, OnClickConsoleButton);
}

void AdminPanel::Init() {
    if (Initialized) return;
    Initialized = true;
    ConsoleActivator::ActivateEvent.Add(this, &AdminPanel::OnConsoleActaivateChanged);
    OnConsoleActaivateChanged();
}

void AdminPanel::OnConsoleActaivateChanged() {
    Console->Obj().SetActive(ConsoleActivator::IsActivated);
    if (!ConsoleActivator::IsActivated) return;
    Console->HideLogWindow();
    Console->SetPopupEnabled(true);
    // std::exchange returns the old value, so the commands are added by the first activation only;
    // added again, each would appear twice in the hints.
    if (std::exchange(_consoleCommandsRegistered, true)) return;
    ConsoleCommands::PassPhrase = PassPhrase;
    ConsoleCommands::Register();
}

void AdminPanel::OnClickConsoleButton() {
    Console->SetPopupEnabled(!Console->IsPopupEnabled());
}
