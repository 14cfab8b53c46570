// The list of achievements. Those with an unclaimed award come first.
#pragma once
#include "game/ui/awards/AchievementView.h"

class AchievementsScreen : public Component {
    COMPONENT(AchievementsScreen, Component)
public:
    Ref<Prefab> AchievementProgressViewTemplate;
    Ref<UiRect> AchievementsRoot;
    Ref<Prefab> RewardsDialogAsset;
    Ref<SceneObject> ClaimAllButton;  // shown while several awards wait

    void RebuildAchievementsList();
    void ClaimAll();
    void HideTab();  // returns to the menu's default page

    void OnEnabled() override { RebuildAchievementsList(); }
    void OnDisabled() override;

private:
    void OnGetRewards(const AchievementView::Rewards&);

    std::vector<Ref<AchievementProgressView>> _views;
};
