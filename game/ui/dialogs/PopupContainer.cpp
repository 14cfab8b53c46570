#include "game/ui/dialogs/PopupContainer.h"

DESCRIBE(PopupContainer) {}

void PopupContainer::OnStarted() {
    if (_instance && _instance != this) {
        LogError(*this, "PopupContainer duplicate");
        return World::Destroy(Obj());
    }
    _instance = this;
}

Ref<PopupContainer> PopupContainer::TryGet() {
    if (!_instance) _instance = World::Find<PopupContainer>();
    return _instance;
}
