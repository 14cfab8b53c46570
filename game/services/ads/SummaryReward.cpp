#include "game/services/ads/SummaryReward.h"

#include "engine/storage/Preferences.h"

DESCRIBE(SummaryReward) {
    FIELDS(RewardKey, RequiredViews, AutoResetProgress, ProgressChangedEvent, RewardAppliedEvent,
           ProgressResetEvent);
    METHODS(OnReward, ResetProgress);
}

static std::string StorageKey(const std::string& key) {
    return "SummaryReward_" + key;
}
int SummaryReward::GetViewsCount(const std::string& key) {
    return Preferences::GetInt(StorageKey(key));
}
void SummaryReward::SetViewsCount(const std::string& key, int value) {
    Preferences::SetInt(StorageKey(key), value);
}
bool SummaryReward::AddView(const std::string& rewardKey, int requiredViews) {
    SetViewsCount(rewardKey, GetViewsCount(rewardKey) + 1);
    Preferences::Flush();
    return GetViewsCount(rewardKey) >= requiredViews;
}
bool SummaryReward::AddView() {
    bool isEnough = AddView(RewardKey, RequiredViews);
    ProgressChangedEvent.Invoke(ViewsCount(), RequiredViews);
    if (!isEnough) return false;
    RewardAppliedEvent.Invoke();
    ApplyReward();
    if (AutoResetProgress) ResetProgress();
    return true;
}
void SummaryReward::ResetProgress() {
    SetViewsCount(RewardKey, 0);
    Preferences::Flush();
    ProgressResetEvent.Invoke();
}
