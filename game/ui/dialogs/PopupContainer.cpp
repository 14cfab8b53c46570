#include "game/ui/dialogs/PopupContainer.h"

#include "game/core/Services.h"
#include "game/economy/rewards/RewardsNews.h"
#include "game/ui/rewards/RewardsDialog.h"

DESCRIBE(PopupContainer) {}

void PopupContainer::OnCreated() {
    if (The<PopupContainer>) {
        LogError(*this, "PopupContainer duplicate");
        return World::Destroy(Obj());
    }
    The<PopupContainer> = this;
    GameRewards::ShowRewardsEvent.Add(this, RewardsDialog::ShowAsync);
}
