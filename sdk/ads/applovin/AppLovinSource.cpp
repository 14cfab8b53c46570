/*
 * Holds the steps that the mediation's ad sources share: finding the ad unit, building event
 * records and running a load. StartLoadingAd starts the Load routine, which at first waits for the
 * custom adapters, then announces the request and calls the subclass's RequestLoad.
 * InitializeModule must run before that, because without an ad unit no load starts.
 */
#include "sdk/ads/applovin/AppLovinSource.h"

#include "engine/core/text/Text.h"
#include "platform/Service.h"
#include "sdk/ads/applovin/AppLovinMediator.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/running/CoroutineRunner.h"

namespace VelloranSDK::Module::AppLovin {

using Core::Velloran;
using Formats = platform::IAppLovinMax::Formats;
using Max = platform::Service<platform::IAppLovinMax>;
using platform::MaxAdInfo;

void AppLovinMediationAdActionParams::SetBaseParameters(const MaxAdInfo& info) {
    CountryCode = Max::Get().Configuration().CountryCode;
    // A blank placement leaves whatever Placement already holds.
    if (!IsBlank(info.Placement)) Placement = info.Placement;
    AdUnitId = info.AdUnitId;
    AdNetworkName = info.NetworkName;
    AdFormatName = info.AdFormat;
    Revenue = info.Revenue;
    CreativeId = info.CreativeId;
}
void AppLovinMediationAdActionParams::SetImpressionParameters(const MaxAdInfo& info) {
    // Negative revenue is raised to zero here only: -1 is sent as 0, while the Revenue field set
    // by SetBaseParameters keeps -1.
    ImpressionParameters = {{"adUnitId", info.AdUnitId},
                            {"adFormat", info.AdFormat},
                            {"networkName", info.NetworkName},
                            {"placement", info.Placement},
                            {"revenue", std::max(info.Revenue, 0.0)},
                            {"countryCode", Max::Get().Configuration().CountryCode},
                            {"networkPlacement", info.NetworkPlacement}};
}

AppLovinSource::AppLovinSource(Advertising::AdType type,
                               std::unique_ptr<Advertising::AdvertisingSourceEventsDispatcher> events,
                               AppLovinAdvertisingMediatorImplementor& mediator)
    : AdvertisingSourceBase(std::move(events)),
      _mediator(mediator),
      _format(type == AdType::RewardedVideo  ? Formats::Rewarded
              : type == AdType::Interstitial ? Formats::Interstitial
                                             : Formats::Banner) {}

platform::IAppLovinMax::AdEvents& AppLovinSource::Outside() const {
    return Max::Get().Of(_format);
}
void AppLovinSource::InitializeModule() {
    auto* module = AppLovinSdkSettings::Instance().GetAdModuleSettingsForAdType(AdType());
    if (module) _adUnitId = module->AndroidModuleId;
    // A missing entry and an empty id end the same way: _adUnitId stays empty and StartLoadingAd
    // returns before any request.
    if (_adUnitId.empty())
        Velloran::Logger().LogError("there is no ad unit for {0}: it stays unavailable", NameOf(AdType()));
}
AppLovinSource::Params AppLovinSource::Create(Result result, const MaxAdInfo* info) {
    Params params;
    Events().Fill(params, result);
    if (info) params.SetBaseParameters(*info);
    return params;
}

void AppLovinSource::StartLoadingAd() {
    AdvertisingSourceBase::StartLoadingAd();
    if (_adUnitId.empty()) return;
    _runner->Stop(_load);  // a banner may be asked for while the adapters are still being waited for
    _load = _runner->Run(Load());
}
Routine AppLovinSource::Load() {
    // The flag is set before the wait. A load that replaces one still waiting finds it set and
    // goes straight to the request.
    if (!std::exchange(_hasAskedAdapters, true)) {  // start all requests, then wait for the answers
        std::vector<RoutineHandle> running;
        for (auto& adapter : _mediator.CustomAdapters)
            running.push_back(_runner->Run(adapter->RequestAd(AdType(), _adUnitId)));
        // All requests already run, so waiting for them in turn takes as long as the slowest:
        // answers after 1 and 3 seconds cost about 3, not 4.
        for (RoutineHandle& handle : running)
            while (handle) co_await NextFrame{};
    }
    Params params = Create(Result::Unknown);
    params.AdUnitId = _adUnitId;
    // Sent before RequestLoad, so listeners hear of the request before its answer.
    Events().Invoke_OnAdRequested(params);
    RequestLoad();
}

}  // namespace VelloranSDK::Module::AppLovin
