/*
 * Starts the advertising services and then routes each request to the provider of its kind of ad.
 * StartServices gathers the mediators, connects the providers to them and to the shared blocker,
 * and only then initializes the mediators, so no result can arrive before someone listens.
 * Afterwards the public methods look up the provider in a map, and a missing one gives a plain
 * negative answer instead of a failure.
 */
#include "sdk/ads/AdvertisingManager.h"

#include "sdk/ads/AdvertisingAnalyticsSupport.h"
#include "sdk/ads/AdvertisingSettings.h"
#include "sdk/analytics/areas/CrossPromo.h"
#include "sdk/analytics/areas/MediationAnalytics.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/abstraction/IAttService.h"

namespace VelloranSDK::Module::Advertising {

using Core::Velloran;

Routine AdvertisingManager::StartServices() {
    Core::ServiceLocator& locator = Velloran::ServiceLocator();
    auto& settings = AdvertisingSettings::Instance();
    // Sources read the active value while they wait to load, so it is set from the configured
    // start value before any mediator can start them.
    settings.ActiveLoadingAdModules = settings.LoadingAdModules;
    if (auto bridge = locator.Resolve<AdvertisingAnalyticsSupport>()) bridge->Initialize();

    std::vector<std::shared_ptr<IAdvertisingMediator>> mediators;
    for (auto& mediator : locator.ResolveAll<IAdvertisingMediator>()) {
        // One mediator may be bound more than once. A repeated entry would be initialized twice
        // and would connect its sources to the hub twice, doubling their events.
        bool isKnown = std::find(mediators.begin(), mediators.end(), mediator) != mediators.end();
        if (mediator->IsSupportedByCurrentPlatform() && !isKnown) mediators.push_back(mediator);
    }
    auto analytics = locator.Resolve<Analytics::IMediationAnalyticsService>();
    auto collector = locator.Resolve<IAdvertisingEventsCollector>();
    for (auto& provider : locator.ResolveMany<IAdvertisingProvider>()) {
        // The first provider for a kind wins. The check comes before Initialize, so a rejected
        // provider never subscribes to the mediators.
        if (_providers.contains(provider->AdType())) {
            Velloran::Logger().LogError("Tried to duplicate ad type provider for AdType: {0}",
                                        NameOf(provider->AdType()));
            continue;
        }
        // The first pass through here creates the blocker, which looks up the event hub in its
        // constructor. The hub must be bound by then. The collector is needed too, while analytics
        // and the observer below may be absent.
        provider->Initialize(mediators, *collector, Blocker());
        _providers[provider->AdType()] = provider;
    }
    auto observer = locator.Resolve<Core::IInitObserver>();
    for (auto& mediator : mediators) {
        std::string name = mediator->MediationName();
        Velloran::Logger().LogInfo("AdvertisingManager: " + name + " Initialization");
        if (analytics) analytics->SendMediationInit(name, mediator->MediationVersion());
        // Added after the providers' own handlers from the loop above, so a provider has taken in
        // its source before MediationInitialized tells the listeners.
        collector->AddInitializationEvent(*mediator);
        if (observer) observer->SubscribeToInitializer(*mediator, Core::ModuleType::Advertising, name);
    }
    auto tracking = locator.Resolve<Core::IAttService>();
    Services services(mediators.begin(), mediators.end());
    // Without a tracking service the flag is false, the same as when tracking is not enabled.
    co_await Initialize(services, tracking && tracking->IsTrackingEnabled());
}

IAdvertisingBlocker& AdvertisingManager::Blocker() {
    // Built on first use, because its constructor needs services that may not be bound yet when
    // the manager is made. Later calls return the same object.
    if (!_blocker) _blocker = std::make_unique<AdvertisingBlockerManager>(_fullScreenTypes);
    return *_blocker;
}

bool AdvertisingManager::IsFullScreenAdShowing() const {
    for (AdType type : _fullScreenTypes) {
        auto provider = _providers.find(type);
        // A full-screen type may have no provider, for example one added by the game, and then
        // counts as not showing.
        if (provider != _providers.end() && provider->second->IsAdShowing()) return true;
    }
    return false;
}

IAdvertisingProvider* AdvertisingManager::GetAdsProviderForAdType(AdType type) {
    // Uses find and not the index operator, which would store an empty pointer that
    // IsFullScreenAdShowing would later follow.
    auto provider = _providers.find(type);
    if (provider != _providers.end()) return provider->second.get();
    // Before start-up has finished a missing provider is normal, so early questions get null
    // without an error in the log.
    if (IsInitialized()) Velloran::Logger().LogError("{0} is not implemented!", NameOf(type));
    return nullptr;
}
bool AdvertisingManager::IsAdTypeEnabled(AdType type) {
    auto* provider = GetAdsProviderForAdType(type);
    return provider && provider->IsAdTypeEnabled();
}
bool AdvertisingManager::IsAdTypeAvailable(AdType type, const std::string& placement) {
    auto* provider = GetAdsProviderForAdType(type);
    return provider && provider->IsAdAvailable(placement);
}
std::string AdvertisingManager::GetPlacementForAdType(AdType type) {
    auto* provider = GetAdsProviderForAdType(type);
    return provider ? provider->Placement() : "";
}

// The caller, or a scene change, may be waiting for the answer: it also comes when there is no provider.
void AdvertisingManager::TryShowAdByModule(AdType type, const std::string& placement, AdCallback callback) {
    // The callback is moved only when a provider takes it, so the other branch still holds it
    // whole.
    if (auto* provider = GetAdsProviderForAdType(type)) provider->ShowAd(placement, std::move(callback));
    else if (callback) callback(AdActionResultType::NotAvailable);
}
void AdvertisingManager::TryHideAdByModule(AdType type, AdCallback callback) {
    if (auto* provider = GetAdsProviderForAdType(type)) provider->HideAd(std::move(callback));
    else if (callback) callback(AdActionResultType::NotAvailable);
}

void AdvertisingManager::ValidateIntegration() {
    if (Available().empty()) Velloran::Logger().LogError("Empty list of available advertising services!");
    for (auto& service : Available()) {
        // The cast is valid because StartServices passes nothing but mediators to Initialize.
        auto& mediator = static_cast<IAdvertisingMediator&>(*service);
        Velloran::Logger().LogInfo("Start validating integration for " + mediator.MediationName());
        mediator.ValidateIntegration();
    }
}

}  // namespace VelloranSDK::Module::Advertising
