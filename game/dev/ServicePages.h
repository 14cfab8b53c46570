// For the scene Pages: shows the pages that outside services put over the game, each for a while.
#pragma once
#include "sdk/ads/AdTypes.h"

class ServicePages : public Component {
    COMPONENT(ServicePages, Component)
public:
    float Duration = 3;  // seconds for each page, unless it is closed earlier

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
