#include "game/services/ads/InterstitialAdsRequester.h"

#include "game/services/ads/InterstitialAdsSceneLoaderJob.h"

DESCRIBE(InterstitialAdsRequester) {
    FIELDS(Placement);
    METHODS(Call);
}

void InterstitialAdsRequester::Call() {
    InterstitialAdsSceneLoaderJob::SetShowRequest({true, Placement});
}
