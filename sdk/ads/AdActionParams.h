// What every event of an ad carries, and the counters that go with it.
#pragma once
#include "sdk/ads/AdTypes.h"
#include "sdk/core/utility/PropertyMap.h"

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

// Of one ad type: failed loads in a row, shows in this run, ads ever watched to their end (which are kept).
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

struct IAdActionParams {
    virtual ~IAdActionParams() = default;
    Advertising::AdType AdType = AdType::None;
    AdActionResultType ActionResultType = AdActionResultType::Error;
    int ErrorCode = 0;
    std::string ErrorMessage, MediationName, AdNetworkName, Placement, CreativeId;
    int RetryCount = 0, ShowInSessionCount = 0, ShowInLifetimeCount = 0;

    void SetError(int code, std::string message) {
        ErrorCode = code;
        ErrorMessage = std::move(message);
    }
    void SetCounters(const AdvertisingShowCounter&);
    const char* AdTypeName() const;  // "video", "interstitial", "banner"
};

struct IMediationAdActionParams : IAdActionParams {
    std::string AdUnitId, AdFormatName, CountryCode;
    double Revenue = 0;
    Core::PropertyMap ImpressionParameters;
};

}  // namespace VelloranSDK::Module::Advertising
