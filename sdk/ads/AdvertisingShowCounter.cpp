/*
 * Keeps the counts of one ad type and logs them at each event. Only the lifetime count is saved,
 * and the constructor reads it back, so it goes on across runs while the others start afresh.
 */
#include "sdk/ads/AdvertisingShowCounter.h"

#include "engine/storage/Preferences.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Advertising {

using Core::Velloran;

AdvertisingShowCounter::AdvertisingShowCounter(AdType type) : _adType(type) {
    // The interstitial key does not follow the pattern of the others. Changing a key would lose
    // the counts already saved under it.
    _key = type == AdType::Interstitial ? "Velloran.InterstitialVideoCount"
                                        : Format("Velloran.{0}Count", NameOf(type));
    ShowInLifetimeCounter.Increment(Preferences::GetInt(_key));
}

void AdvertisingShowCounter::AdLoadFailed() {
    // Logged before the count changes, so the third failure in a row shows 2 retries.
    Log("AdLoadFailed");
    RetryCounter.Increment();
}
void AdvertisingShowCounter::AdSuccessfullyShown() {
    Log("AdHidden");
    RetryCounter.Reset();
    ShowInSessionCounter.Increment();
}
void AdvertisingShowCounter::AdFullyWatched() {
    ShowInLifetimeCounter.Increment();
    Log("AdFullyWatched");
    // Saved after the increment: a stored 12 becomes 13, and the next run starts from 13.
    Preferences::SetInt(_key, ShowInLifetimeCounter.Count());
}
void AdvertisingShowCounter::AdDestroyed() {
    Log("AdDestroyed");
    RetryCounter.Reset();
}
void AdvertisingShowCounter::Log(const char* event) const {
    Velloran::Logger().LogInfo(
        "[AdvertisingShowCounter] {0} {1} Shows in session: {2}; Shows in lifetime: {3}; Retries: {4}",
        NameOf(_adType), event, ShowInSessionCounter.Count(), ShowInLifetimeCounter.Count(),
        RetryCounter.Count());
}

}  // namespace VelloranSDK::Module::Advertising
