#include "game/levels/awards/AchievementsListener.h"

#include "game/core/Services.h"
#include "game/core/news/AppNotifications.h"
#include "game/levels/awards/AchievementsSystem.h"

DESCRIBE(AchievementsListener) {
    METHODS(OnOpen);
}
void AchievementsListener::OnStarted() {
    if (auto system = The<Achievements::AchievementsSystem>)
        system->OpenEvent.Add(this, &AchievementsListener::OnOpen);
}
void AchievementsListener::OnOpen(Ref<Achievements::AchievementDataSO>) {
    if (The<AppNotifications>) The<AppNotifications>->Show("Achievements");
}
