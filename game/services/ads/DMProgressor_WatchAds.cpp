#include "game/services/ads/DMProgressor_WatchAds.h"

#include "game/services/ads/RewardedVideoController.h"

DESCRIBE(DMProgressor_WatchAds) {}

void DMProgressor_WatchAds::OnEnabled() {
    RewardedVideoController::GlobalRewardedEvent.Add(this, &DMProgressor_WatchAds::Advance);
}
void DMProgressor_WatchAds::OnDisabled() {
    RewardedVideoController::GlobalRewardedEvent.Remove(this, &DMProgressor_WatchAds::Advance);
}
