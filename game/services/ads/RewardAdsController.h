// Allows or forbids rewarded videos for the whole game, and covers the game while one is on its way: a player
// who left the page that the video pays for would watch it for nothing.
#pragma once
#include "sdk/ads/AdTypes.h"

class RewardAdsController : public Component {
    COMPONENT(RewardAdsController, Component)
public:
    Ref<SceneObject> WaitScreen;  // takes all taps and the back key

    void Init();  // any later controller destroys itself
    void SetCanLoad(bool canLoad);

private:
    using AdType = VelloranSDK::Module::Advertising::AdType;
    void OnTryShow(AdType type) { Wait(type, true); }
    void OnOpenedOrFailed(AdType type) { Wait(type, false); }
    void Wait(AdType, bool);
};
