// Counts what the player does and opens the achievements whose target value is reached.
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
    // Ignores a value that isn't higher than the old one, unless `setIsValueLess` is true.
    void SetStat(const std::string& statKey, int value, bool setIsValueLess);
    void AddStat(const std::string& statKey, int value);
    bool CanTakeReward(Ref<AchievementDataSO>) const;
    void SetRewardTaken(Ref<AchievementDataSO>, bool taken);
    void ResetData();

    // ---- The same for the global system; without one, nothing is counted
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

    // Set this early, because listeners look for the system before Init gives it the save.
    void OnCreated() override {
        if (!The<AchievementsSystem>) The<AchievementsSystem> = this;
    }

private:
    Ref<AppDataStorage> _storage;
};

}  // namespace Achievements
