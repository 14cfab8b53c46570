// A reward for watching several videos.
#pragma once

class SummaryReward : public Component {
    COMPONENT(SummaryReward, Component)
public:
    std::string RewardKey = "Key";
    int RequiredViews = 2;
    bool AutoResetProgress = false;       // false: every further view pays again
    Hook<int, int> ProgressChangedEvent;  // views so far, views required
    Hook<> RewardAppliedEvent, ProgressResetEvent;

    static int GetViewsCount(const std::string& key);
    static void SetViewsCount(const std::string& key, int value);
    static bool AddView(const std::string& rewardKey, int requiredViews);  // true when there are enough views

    int ViewsCount() const { return GetViewsCount(RewardKey); }
    void Configure(std::string rewardKey, int requiredViews) {
        RewardKey = std::move(rewardKey);
        RequiredViews = requiredViews;
    }
    bool IsCompleted() const { return ViewsCount() >= RequiredViews; }
    void ResetProgress();
    bool AddView();
    virtual void OnReward() { AddView(); }
    virtual void ApplyReward() {}
};
