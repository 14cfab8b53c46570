// What the mediation's three ad sources share.
#pragma once
#include "platform/ads/IAppLovinMax.h"
#include "sdk/ads/AdvertisingSource.h"
#include "sdk/ads/applovin/AppLovinSettings.h"

namespace VelloranSDK::Module::AppLovin {

class AppLovinAdvertisingMediatorImplementor;

// Copies what the mediation reports about an ad into the SDK's event record. The impression values
// are filled separately, for revenue events.
struct AppLovinMediationAdActionParams : Advertising::IMediationAdActionParams {
    void SetBaseParameters(const platform::MaxAdInfo&);
    void SetImpressionParameters(const platform::MaxAdInfo&);
};

class AppLovinSource : public Advertising::AdvertisingSourceBase {
public:
    AppLovinSource(Advertising::AdType, std::unique_ptr<Advertising::AdvertisingSourceEventsDispatcher>,
                   AppLovinAdvertisingMediatorImplementor&);

protected:
    using Result = Advertising::AdActionResultType;
    using Params = AppLovinMediationAdActionParams;
    platform::IAppLovinMax::AdEvents& Outside() const;
    void InitializeModule() override;
    void StartLoadingAd() override;
    // Load calls this last, after the adapters have finished and OnAdRequested was sent.
    virtual void RequestLoad() = 0;
    Params Create(Result, const platform::MaxAdInfo* = nullptr);

    // Not owned: the mediator holds the sources and must outlive them.
    AppLovinAdvertisingMediatorImplementor& _mediator;
    platform::IAppLovinMax::Formats _format;
    // Taken from the settings in InitializeModule; empty when there is no id.
    std::string _adUnitId;

private:
    eng::Routine Load();
    // Set by the first Load, so later loads skip the adapters.
    bool _hasAskedAdapters = false;
    eng::RoutineHandle _load;
};

}  // namespace VelloranSDK::Module::AppLovin
