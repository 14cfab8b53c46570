// Counts what the player does, and opens the achievements whose number is reached.
#pragma once
#include "game/core/Services.h"
#include "game/levels/awards/AchievementDataSO.h"
#include "game/levels/awards/AchievementsListSO.h"

class AppDataStorage;

namespace Achievements {

class AchievementsSystem : public Component {
    COMPONENT(AchievementsSystem, Component)
public:
    Ref<AchievementsListSO> AchievementsList;
    Hook<Ref<AchievementDataSO>> UpdateEvent;  // its number or its reward changed
    Hook<Ref<AchievementDataSO>> OpenEvent;    // it has just been reached
    Hook<Ref<AchievementDataSO>> RewardEvent;  // its reward was taken, or given back

    void Init(Ref<AppDataStorage> storage);

    int GetStat(const std::string& statKey) const;
    // A value that is not higher than the old one counts only when it is set on purpose.
    void SetStat(const std::string& statKey, int value, bool setIsValueLess);
    void AddStat(const std::string& statKey, int value);
    bool CanTakeReward(Ref<AchievementDataSO>) const;
    void SetRewardTaken(Ref<AchievementDataSO>, bool taken);
    void ResetData();

    // ---- The same on the one system; without it nothing is counted
    static int GetStatG(const std::string& statKey) {
        return The<AchievementsSystem> ? The<AchievementsSystem>->GetStat(statKey) : 0;
    }
    static void SetStatG(const std::string& statKey, int value, bool setIsValueLess) {
        if (The<AchievementsSystem>) The<AchievementsSystem>->SetStat(statKey, value, setIsValueLess);
    }
    static void AddStatG(const std::string& statKey, int value) {
        if (The<AchievementsSystem>) The<AchievementsSystem>->AddStat(statKey, value);
    }
    static bool CanTakeRewardG(Ref<AchievementDataSO> it) {
        return The<AchievementsSystem> && The<AchievementsSystem>->CanTakeReward(it);
    }
    static void SetRewardTakenG(Ref<AchievementDataSO> it, bool taken) {
        if (The<AchievementsSystem>) The<AchievementsSystem>->SetRewardTaken(it, taken);
    }

    // Already here: who listens to its events starts before it gets the save.
    void OnCreated() override {
        if (!The<AchievementsSystem>) The<AchievementsSystem> = this;
    }

private:
    Ref<AppDataStorage> _storage;
};

}  // namespace Achievements
