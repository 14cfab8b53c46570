#include "game/ui/dialogs/PopupCaller.h"

#include "game/ui/dialogs/DialogPopupBuilder.h"

DESCRIBE(PopupCaller) {
    FIELDS(OneInstance, Reference);
    METHODS(CallReference, Call);
}

void PopupCaller::Open(const Ref<Prefab>& dialog) {
    if (OneInstance && Instance) return;
    auto popup = Zemko::UISystem::DialogPopupBuilder::TryBuild(dialog);
    if (!popup) return;
    Instance = popup;
    popup->Show();
}
