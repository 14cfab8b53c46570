#include "game/ui/dialogs/PopupContainer.h"

#include "game/economy/rewards/RewardsNews.h"
#include "game/ui/results/RewardsDialog.h"

DESCRIBE(PopupContainer) {}

void PopupContainer::OnStarted() {
    if (_instance && _instance != this) {
        LogError(*this, "PopupContainer duplicate");
        return World::Destroy(Obj());
    }
    _instance = this;
    GameRewards::ShowRewardsEvent.Add(this, RewardsDialog::ShowAsync);
}

Ref<PopupContainer> PopupContainer::TryGet() {
    if (!_instance) _instance = World::Find<PopupContainer>();
    return _instance;
}
