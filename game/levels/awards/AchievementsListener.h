// Lights the badge of the achievements when one has been reached.
#pragma once
#include "game/levels/awards/AchievementDataSO.h"

class AchievementsListener : public Component {
    COMPONENT(AchievementsListener, Component)
public:
    void OnStarted() override;
    void OnOpen(Ref<Achievements::AchievementDataSO>);
};
