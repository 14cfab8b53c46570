// Lets a scene add to one of the player's statistics.
#pragma once
#include "game/levels/awards/AchievementDataSO.h"
#include "game/levels/awards/AchievementsSystem.h"

namespace Achievements {

class AchievementsTrigger : public Component {
    COMPONENT(AchievementsTrigger, Component)
public:
    std::string Key;
    eng::Ref<AchievementDataSO> Ref;  // if set, its statistic replaces Key
    int DefaultAddValue = 1;

    std::string GetStatKey() const { return Ref ? Ref->StatKey : Key; }
    void AddStat() { AddStat(DefaultAddValue); }
    void AddStat(int value) { AchievementsSystem::AddStatG(GetStatKey(), value); }
    void AddStatByKey(std::string statKey) { AddStatByKey(std::move(statKey), DefaultAddValue); }
    void AddStatByKey(std::string statKey, int value) { AchievementsSystem::AddStatG(statKey, value); }
};

}  // namespace Achievements
