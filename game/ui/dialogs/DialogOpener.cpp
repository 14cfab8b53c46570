#include "game/ui/dialogs/DialogOpener.h"

#include "game/ui/dialogs/DialogPopupBuilder.h"

using Zemko::UISystem::DialogPopup;

DESCRIBE(DialogOpener) {
    FIELDS(PopupReference);
    NEEDS(PopupReference);
    METHODS(Open);
}

void DialogOpener::Open() {
    if (std::exchange(_isOpened, true)) return;
    Ref<DialogOpener> self = this;
    auto release = [self] {
        if (self) self->_isOpened = false;
    };
    auto onBuilt = [self, release](bool isBuilt, const Ref<DialogPopup>& popup) {
        if (!isBuilt) return release();
        if (self) self->OnLoaded(*popup);
        popup->Show();
    };
    Zemko::UISystem::DialogPopupBuilder::TryBuildAsync(PopupReference, {}, onBuilt, release);
}
