// The achievements as a list: how far each is, and what it pays. Those that wait to be claimed come first.
#pragma once
#include "engine/ui/Control.h"
#include "game/levels/awards/AchievementsSystem.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/ui/results/RewardItemView.h"
#include "game/ui/widgets/ProgressView.h"

class AchievementView : public Component {
    COMPONENT(AchievementView, Component)
public:
    using Achievement = Achievements::AchievementDataSO;
    using Rewards = std::vector<GameRewards::RewardData>;

    Event<const Rewards&> GetRewardsEvent;  // just taken

    void SetData(Ref<Achievement> achievement);
    virtual void UpdateView() {}
    virtual void GetReawrds() {}

protected:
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
    Ref<RewardedVideoController> RewardXBlock;  // takes the rewards twice
    Ref<SceneObject> RewardTakenMark, ClaimableMark;
    Ref<UiRect> RewardsRoot;
    Ref<Prefab> RewardItemViewTemplate;  // with a RewardItemView

    void UpdateView() override;
    void GetReawrds() override;
    void RewardsReset() { Achievements::AchievementsSystem::SetRewardTakenG(_achievement, false); }

    void OnCreated() override;
    void OnDestroyed() override;

protected:
    void OnSetData() override;

private:
    void OnUpdate(Ref<Achievement>);
    void OnRewardComplete();

    std::vector<Ref<GameRewards::RewardItemView>> _rewardViews;
    int _rewardMultiplier = 1;
};

class AchievementsScreen : public Component {
    COMPONENT(AchievementsScreen, Component)
public:
    Ref<Prefab> AchievementProgressViewTemplate;
    Ref<UiRect> AchievementsRoot;
    Ref<Prefab> RewardsDialogAsset;

    void RebuildAchievementsList();
    void HideTab();  // to the menu's default page

    void OnEnabled() override { RebuildAchievementsList(); }

private:
    void OnGetRewards(const AchievementView::Rewards&);

    std::vector<Ref<AchievementProgressView>> _views;
};
