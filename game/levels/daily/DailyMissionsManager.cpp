#include "game/levels/daily/DailyMissionsManager.h"

#include "engine/content/Json.h"
#include "engine/math/Random.h"
#include "engine/storage/Preferences.h"
#include "game/core/Services.h"
#include "game/core/time/TimeManager.h"
#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/economy/rewards/RewardsNews.h"

using Zemko::TimeManagement::TimeManager;

DESCRIBE(DailyMissionsManager) {
    FIELDS(Placement, MissionsReferenceCollection, ReferenceReward, RewardsDialogAsset, CompleteMissionEvent,
           TakeRewardEvent, RefreshEvent, UpdateEvent, _saveKey);
    NEEDS(MissionsReferenceCollection);
    METHODS(Refresh, AddProgress, ResetProgress, ResetAllProgress, TakeReward);
}

// ---- One mission
DailyMissionRuntime::DailyMissionRuntime(Ref<DailyMissionRefSO> reference, DailyMissionEntry entry)
    : _reference(reference), _data(std::move(entry)) {
    _data.ReferenceKey = _reference->ReferenceKey;
    _data.ProgressKey = _reference->ProgressKey;  // it may have changed since the set was saved
}

bool DailyMissionRuntime::AddProgress(int value) {
    bool wasComplete = IsComplete();
    int64_t sum = int64_t(_data.Progress) + value;
    _data.Progress = int(std::clamp<int64_t>(sum, 0, std::max(Required(), 0)));
    return !wasComplete && IsComplete();
}

// ---- The set
void DailyMissionsManager::Init() {
    if (!The<DailyMissionsManager>) The<DailyMissionsManager> = this;
    _missionsReferencesMap.clear();
    for (const auto& group : MissionsReferenceCollection->Groups)
        for (const Ref<DailyMissionRefSO>& mission : group.Missions)
            if (mission) _missionsReferencesMap.emplace(mission->ReferenceKey, mission);
    Load();
}

void DailyMissionsManager::Load() {
    _dailyData = FromJson<DailyMissionsData>(Preferences::GetText(_saveKey)).value_or(DailyMissionsData{});
    _dailyData.StartTime = std::max<int64_t>(_dailyData.StartTime, 0);
    CreateMissions();
    if (_missions.empty()) Refresh();
    _isLoaded = true;
}

void DailyMissionsManager::Refresh() {
    LogInfo("Build new daily missions");
    _dailyData = BuildNewDailyData(MissionsReferenceCollection->MaxMissionsCount);
    CreateMissions();
    RefreshEvent.Invoke();
    Changed();
}

// Draws one mission from each group that isn't empty.
DailyMissionsData DailyMissionsManager::BuildNewDailyData(int count) {
    DailyMissionsData data{.StartTime = TimeManager::TimeUtc()};
    for (const auto& group : MissionsReferenceCollection->Groups) {
        if (int(data.Missions.size()) >= count) break;
        if (group.Missions.empty()) continue;
        const Ref<DailyMissionRefSO>& drawn = Random::Pick(group.Missions);
        if (drawn) data.Missions.push_back({drawn->ReferenceKey, drawn->ProgressKey});
    }
    return data;
}

void DailyMissionsManager::CreateMissions() {
    _missions.clear();
    for (const DailyMissionEntry& entry : _dailyData.Missions) {
        auto reference = _missionsReferencesMap.find(entry.ReferenceKey);
        if (reference == _missionsReferencesMap.end())
            LogError("Reference for {0} not found", entry.ReferenceKey);
        else _missions.push_back(std::make_shared<DailyMissionRuntime>(reference->second, entry));
    }
}

void DailyMissionsManager::Save() {
    _dailyData.Missions.clear();
    for (const Mission& mission : _missions) _dailyData.Missions.push_back(mission->GetData());
    Preferences::SetText(_saveKey, ToJson(_dailyData));
    Preferences::Flush();
}
void DailyMissionsManager::Changed() {
    Save();
    UpdateEvent.Invoke();
}

DailyMissionsManager::Mission DailyMissionsManager::GetMissionByKey(const std::string& missionKey) const {
    auto found =
        std::find_if(_missions.begin(), _missions.end(), [&](auto& it) { return it->Key() == missionKey; });
    return found == _missions.end() ? nullptr : *found;
}

// ---- Its time
int64_t DailyMissionsManager::GetTimeUntilReset() const {
    if (TimeManager::IsFromWrongClock(_dailyData.StartTime)) return 0;
    int64_t end = _dailyData.StartTime + MissionsReferenceCollection->ExpireTime;
    return std::max<int64_t>(end - TimeManager::TimeUtc(), 0);
}
bool DailyMissionsManager::IsExplit() const {
    int64_t start = _dailyData.StartTime, age = TimeManager::TimeUtc() - start;
    return _isLoaded &&
           (age > MissionsReferenceCollection->ExpireTime || TimeManager::IsFromWrongClock(start));
}
void DailyMissionsManager::OnFrame() {
    if (!_isLoaded) return;
    if (GetTimeUntilReset() <= 0) Refresh();
    _dailyData.StartTime = std::min(_dailyData.StartTime, TimeManager::TimeUtc());  // the clock was ahead
}

// ---- Progress
void DailyMissionsManager::AddProgress(const std::string& progressKey, int value) {
    for (const Mission& mission : std::vector(_missions))
        if (mission->ProgressKey() == progressKey && mission->AddProgress(value))
            CompleteMissionEvent.Invoke(mission->Key());
    Changed();
}
void DailyMissionsManager::ResetProgress(const std::string& progressKey) {
    for (const Mission& mission : _missions)
        if (mission->ProgressKey() == progressKey) mission->ResetProgress();
    Changed();
}
void DailyMissionsManager::ResetAllProgress() {
    for (const Mission& mission : _missions) mission->ResetProgress();
    Changed();
}

void DailyMissionsManager::TakeReward(const std::string& missionKey) {
    Mission mission = GetMissionByKey(missionKey);
    if (!mission || !mission->IsComplete() || mission->IsTaken()) return;
    mission->SetTaken();
    GameRewards::RewardData reward = ReferenceReward.GetReward();
    reward.Count = mission->GetReward();
    GameRewards::RewardDataApplyer::ApplyReward(reward, Placement);
    Save();
    TakeRewardEvent.Invoke(mission->Key());
    UpdateEvent.Invoke();
    if (RewardsDialogAsset) GameRewards::ShowRewardsEvent.Raise(RewardsDialogAsset, {reward});
}
