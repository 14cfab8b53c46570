// The base of the screens after a level. Each screen works only once for its level, and only after the level
// has ended.
#pragma once
#include "engine/ui/Canvas.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/ui/daily/DailyMissionItemPreView.h"
#include "game/ui/rewards/RewardsBlockView.h"

class LevelEndScreen : public Component {
    COMPONENT(LevelEndScreen, Component)
public:
    Ref<SceneObject> Locker;  // blocks all input while an animation runs
    Ref<RewardsBlockView> RewardsBlock;
    Ref<Prefab> RewardViewTemplate;
    Ref<CanvasGroup> ControllsRoot;
    float ShowControllsDelay = 1;  // seconds of game time
    Ref<Prefab> DailyMissionViewTemplate;
    Ref<UiRect> DailyMissionsContent;
    int DailyMissionsPreviewCount = 2;

    void ShowDailyMissions();  // the ones that this level brought closest to completion
    void ClearDailyMissionViews();

    void OnEnabled() override;

protected:
    virtual void Begin() {}
    void Prepare();
    Routine ShowRewards();
    Routine ShowControlls();

    std::vector<GameRewards::RewardData> _rewards;

private:
    void OnShowed();  // the screen now covers the scene

    std::vector<Ref<DailyMissionItemPreView>> _dailyMissionViews;
    bool _begun = false;
};
