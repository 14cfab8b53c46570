// Shows the pages that outside services lay over the game, each for a while: the scene Pages.
#pragma once
#include "sdk/ads/AdTypes.h"

class ServicePages : public Component {
    COMPONENT(ServicePages, Component)
public:
    float Duration = 3;  // seconds for each that nobody closes before

    void OnCreated() override;
    void OnStarted() override { StartRoutine(ShowAll()); }
    void OnDestroyed() override;

private:
    Routine ShowAll();
    Routine ShowStart();
    Routine ShowAd(VelloranSDK::Module::Advertising::AdType);
    Routine ShowStore();
    Routine Rest(Ref<Component> page);

    bool _wasAttended = false;
};
