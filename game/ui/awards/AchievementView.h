// One achievement: the player's progress, and what it pays.
#pragma once
#include "engine/ui/controls/Button.h"
#include "game/levels/awards/AchievementsSystem.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/ui/rewards/RewardItemView.h"
#include "game/ui/widgets/progress/ProgressView.h"

// Base of the views of one achievement. SetData fixes the order of the steps; the virtual methods
// are empty here, so a subclass overrides just what it needs.
class AchievementView : public Component {
    COMPONENT(AchievementView, Component)
public:
    using Achievement = Achievements::AchievementDataSO;
    using Rewards = std::vector<GameRewards::RewardData>;

    // Raised after the rewards have been applied, so listeners show them and must not pay them
    // again. Doubled rewards are listed twice.
    Event<const Rewards&> GetRewardsEvent;  // the rewards that were just taken

    void SetData(Ref<Achievement> achievement);
    virtual void UpdateView() {}
    virtual void GetReawrds() {}

protected:
    // Runs before the achievement is replaced, and not on the first SetData.
    virtual void OnDeleteData() {}
    virtual void OnSetData() {}

    Ref<Achievement> _achievement;
};

class AchievementProgressView : public AchievementView {
    COMPONENT(AchievementProgressView, AchievementView)
public:
    Ref<Image> IconView;
    Ref<Label> NameView, ValueView;
    Ref<ProgressView> Progress;
    Ref<Button> ButtonReward;
    Ref<RewardedVideoController> RewardXBlock;  // pays the rewards twice
    Ref<SceneObject> RewardTakenMark, ClaimableMark;
    Ref<UiRect> RewardsRoot;
    Ref<Prefab> RewardItemViewTemplate;  // with a RewardItemView

    void UpdateView() override;
    void GetReawrds() override;
    // Resets the taken flag without redrawing the view itself.
    void RewardsReset() { Achievements::AchievementsSystem::SetRewardTakenG(_achievement, false); }

    void OnCreated() override;
    void OnDestroyed() override;

protected:
    void OnSetData() override;

private:
    void OnUpdate(Ref<Achievement>);
    void OnRewardComplete();

    // One for each reward item of the current achievement, rebuilt by OnSetData.
    std::vector<Ref<GameRewards::RewardItemView>> _rewardViews;
    // How many times GetReawrds goes through the reward items.
    int _rewardMultiplier = 1;
};
