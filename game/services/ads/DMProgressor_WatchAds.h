// The daily mission that counts watched videos.
#pragma once
#include "game/levels/daily/DMProgressors.h"

class DMProgressor_WatchAds : public DMProgressor {
    COMPONENT(DMProgressor_WatchAds, DMProgressor)
public:
    DMProgressor_WatchAds() { ProgressKey = "dm_watch_ads"; }

    void OnEnabled() override;
    void OnDisabled() override;
};
