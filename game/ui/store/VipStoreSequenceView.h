// The store's row of daily rewards: each video earns the next one.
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
    Ref<SceneObject> ControllsRoot;  // the controls to take the next reward
    Ref<Prefab> RewardsDialogAsset;  // with a RewardsDialog
    Ref<Label> TakeTimeoutTimeView;  // the time until the next reward
    Ref<SceneObject> TakeTimeoutLocker;
    std::string ResetTimePrefix = "RESETS IN: ";
    Ref<Label> TimeToResetView;  // shown once all rewards are taken
    Ref<UiRect> ItemsRoot;       // supplies the tiles, in order, if Items is empty
    std::vector<Ref<RewardSequenceItemView>> Items;
    Hook<> TakeEvent;

    void UpdateView();
    void TakeReward() { Handler->TakeNext(); }  // takes it without a video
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
