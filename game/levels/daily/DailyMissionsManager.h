// The missions of the day: a set that is drawn from a pool, advances with what the player does, and gives way
// to a new one after some hours.
#pragma once
#include "game/economy/rewards/RewardItem.h"
#include "game/levels/daily/DailyMissionRefSO.h"
#include "game/levels/daily/DailyMissionsCollectionSO.h"

struct DailyMissionEntry {
    std::string ReferenceKey, ProgressKey;
    int Progress = 0;
    bool IsTaken = false;
};
RECORD(DailyMissionEntry, ReferenceKey, ProgressKey, Progress, IsTaken)

struct DailyMissionsData {
    int64_t StartTime = 0;  // Unix seconds
    std::vector<DailyMissionEntry> Missions;
};
RECORD(DailyMissionsData, StartTime, Missions)

class DailyMissionRuntime {
public:
    DailyMissionRuntime(Ref<DailyMissionRefSO> reference, DailyMissionEntry entry);

    const std::string& Key() const { return _data.ReferenceKey; }
    const std::string& ProgressKey() const { return _data.ProgressKey; }
    const std::string& Name() const { return _reference->Info; }
    int Progress() const { return _data.Progress; }
    int Required() const { return _reference->Required; }
    int GetReward() const { return _reference->Reward; }
    bool IsComplete() const { return Progress() >= Required(); }
    bool IsTaken() const { return _data.IsTaken; }
    const DailyMissionEntry& GetData() const { return _data; }

    bool AddProgress(int value);  // returns true if that completed the mission
    void ResetProgress() {
        _data.Progress = 0;
        _data.IsTaken = false;
    }
    void SetTaken() { _data.IsTaken = true; }

private:
    Ref<DailyMissionRefSO> _reference;
    DailyMissionEntry _data;
};

class DailyMissionsManager : public Component {
    COMPONENT(DailyMissionsManager, Component)
public:
    using Mission = std::shared_ptr<DailyMissionRuntime>;

    std::string Placement = "daily_missions";
    Ref<DailyMissionsCollectionSO> MissionsReferenceCollection;
    GameRewards::RewardItem ReferenceReward;                  // what missions pay; each one sets the amount
    Ref<Prefab> RewardsDialogAsset;                           // shows what was taken
    Hook<std::string> CompleteMissionEvent, TakeRewardEvent;  // with the mission's key
    Hook<> RefreshEvent;                                      // there is a new set
    Hook<> UpdateEvent;                                       // the set or its progress changed

    void Init();
    void Refresh();
    const std::vector<Mission>& GetMissions() const { return _missions; }
    int GetMissionsCount() const { return int(_missions.size()); }
    Mission GetMissionByIndex(int index) const { return _missions.at(size_t(index)); }
    Mission GetMissionByKey(const std::string& missionKey) const;  // null when it is not in the set
    int64_t GetTimeUntilReset() const;                             // seconds
    bool IsExplit() const;

    void AddProgress(const std::string& progressKey, int value);
    void ResetProgress(const std::string& progressKey);
    void ResetAllProgress();
    void TakeReward(const std::string& missionKey);  // works once, for a completed mission

    void OnFrame() override;

private:
    void Load();
    void Save();
    DailyMissionsData BuildNewDailyData(int count);
    void CreateMissions();
    void Changed();

    std::string _saveKey = "daily_missions_data";
    std::map<std::string, Ref<DailyMissionRefSO>> _missionsReferencesMap;
    std::vector<Mission> _missions;
    DailyMissionsData _dailyData;
    bool _isLoaded = false;
};
