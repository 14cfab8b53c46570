// Reports achievements to the analytics services.
#pragma once
#include "game/levels/awards/AchievementDataSO.h"

class AchievementsAnalyticsSystem : public Component {
    COMPONENT(AchievementsAnalyticsSystem, Component)
public:
    void OnStarted() override;

private:
    void OnReward(Ref<Achievements::AchievementDataSO>);
};
