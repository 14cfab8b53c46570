// The store's row of the day: each video takes the next reward.
#pragma once
#include "engine/ui/UiRect.h"
#include "engine/ui/text/Label.h"
#include "game/economy/rewards/RewardSequence.h"
#include "game/services/ads/RewardedVideoController.h"

class RewardSequenceItemView;

class VipStoreSequenceView : public Component {
    COMPONENT(VipStoreSequenceView, Component)
public:
    std::string PlacementKey;
    Ref<RewardSequenceHandler> Handler;
    Ref<SceneObject> Loader, InternetConnection;  // shown without a network
    Ref<RewardedVideoController> RewardedVideo;
    Ref<SceneObject> ControllsRoot;  // the way to take the next one
    Ref<Prefab> RewardsDialogAsset;  // with a RewardsDialog
    Ref<Label> TakeTimeoutTimeView;  // until the next one
    Ref<SceneObject> TakeTimeoutLocker;
    std::string ResetTimePrefix = "RESETS IN: ";
    Ref<Label> TimeToResetView;  // once all are taken
    Ref<UiRect> ItemsRoot;       // the tiles, in their order, where Items is empty
    std::vector<Ref<RewardSequenceItemView>> Items;
    Hook<> TakeEvent;

    void UpdateView();
    void TakeReward() { Handler->TakeNext(); }  // without a video
    void OnVideoComplete() { Handler->TakeNext(); }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    void OnItemTake(int index);
    void ShowNetwork();

    bool _wasTimeout = false;
};
