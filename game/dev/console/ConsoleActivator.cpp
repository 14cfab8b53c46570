/*
 * Waits for the counter to reach zero, then unlocks the console and tells the listeners once.
 */
#include "game/dev/console/ConsoleActivator.h"

DESCRIBE(ConsoleActivator) {
    FIELDS(_consoleActivatorCounter, ConsoleButton);
    METHODS(TryActivateConsole);
}

void ConsoleActivator::OnFrame() {
    if (_consoleActivatorCounter <= 0 && !IsActivated) {
        // Set before the event, as AdminPanel's handler reads it.
        IsActivated = true;
        ActivateEvent.Raise();
    }
    if (ConsoleButton) ConsoleButton->SetActive(IsActivated);
}
