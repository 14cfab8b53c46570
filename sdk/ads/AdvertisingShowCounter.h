// Counts for one ad type: failed loads in a row, shows in this run, ads ever watched to the end (saved).
#pragma once
#include "sdk/ads/AdTypes.h"

namespace VelloranSDK::Module::Advertising {

class EventCounter {
public:
    explicit EventCounter(int baseValue = 0) : _baseValue(baseValue), _count(baseValue) {}
    int Count() const { return _count; }
    void Increment(int by = 1) { _count += by; }
    void Reset() { _count = _baseValue; }

private:
    int _baseValue, _count;
};

class AdvertisingShowCounter {
public:
    static constexpr int InitialShowCounterValue = 1;  // the first show is number 1
    explicit AdvertisingShowCounter(AdType);

    EventCounter RetryCounter, ShowInSessionCounter{InitialShowCounterValue}, ShowInLifetimeCounter;
    void AdLoadFailed();
    void AdSuccessfullyShown();
    void AdFullyWatched();
    void AdDestroyed();

private:
    void Log(const char* event) const;
    AdType _adType;
    std::string _key;
};

}  // namespace VelloranSDK::Module::Advertising
