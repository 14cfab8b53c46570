#include "game/ui/season/BattlePassNotificator.h"

#include "game/core/Services.h"
#include "game/core/news/AppNotifications.h"

DESCRIBE(BattlePassNotificator) {
    FIELDS(NotifyPath);
    METHODS(OpenReward, OnNewLoaded);
}

void BattlePassNotificator::OpenReward(std::string) {
    if (The<AppNotifications>) The<AppNotifications>->Show(NotifyPath);
}
void BattlePassNotificator::OnNewLoaded() {
    if (The<AppNotifications>) The<AppNotifications>->HideRecursive(NotifyPath);
}
