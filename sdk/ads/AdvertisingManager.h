// Owns one provider for each kind of ad, and starts the mediation services.
#pragma once
#include "sdk/ads/Providers.h"
#include "sdk/core/startup/ServicesInitializer.h"

namespace VelloranSDK::Module::Advertising {

// What the rest of the SDK uses to ask for ads. StartServices must run before the questions about
// ads give useful answers, since it fills the list of providers.
class IAdvertisingManager : public Core::ServicesInitializer {
    BINDABLE(IAdvertisingManager)
public:
    virtual bool IsFullScreenAdShowing() const = 0;
    virtual bool IsFullScreenType(AdType) const = 0;
    virtual void AddFullScreenAdType(AdType) = 0;
    virtual eng::Routine StartServices() = 0;
    virtual bool IsAdTypeEnabled(AdType) = 0;
    virtual IAdvertisingProvider* GetAdsProviderForAdType(AdType) = 0;  // null when there is none
    virtual bool IsAdTypeAvailable(AdType, const std::string& placement) = 0;
    virtual std::string GetPlacementForAdType(AdType) = 0;
    virtual void ValidateIntegration() = 0;
    // The callback may be empty. NotAvailable is the answer when the kind has no provider.
    virtual void TryShowAdByModule(AdType, const std::string& placement, AdCallback) = 0;
    virtual void TryHideAdByModule(AdType, AdCallback) = 0;
    // The manager keeps ownership. The reference is valid only as long as the manager lives.
    virtual IAdvertisingBlocker& Blocker() = 0;
};

class AdvertisingManager : public IAdvertisingManager {
    BINDABLE(AdvertisingManager, IAdvertisingManager)
public:
    bool IsFullScreenAdShowing() const override;
    bool IsFullScreenType(AdType type) const override { return _fullScreenTypes.contains(type); }
    // Adding a type twice changes nothing. The blocker and the event hub see the new type at once,
    // because neither keeps a copy of the set.
    void AddFullScreenAdType(AdType type) override { _fullScreenTypes.insert(type); }
    eng::Routine StartServices() override;
    bool IsAdTypeEnabled(AdType) override;
    IAdvertisingProvider* GetAdsProviderForAdType(AdType) override;
    bool IsAdTypeAvailable(AdType, const std::string& placement) override;
    std::string GetPlacementForAdType(AdType) override;
    void ValidateIntegration() override;
    void TryShowAdByModule(AdType, const std::string& placement, AdCallback) override;
    void TryHideAdByModule(AdType, AdCallback) override;
    IAdvertisingBlocker& Blocker() override;

private:
    // Must stay declared before _blocker, which refers to it: members are destroyed in reverse
    // order, so the blocker goes first.
    std::set<AdType> _fullScreenTypes{AdType::RewardedVideo, AdType::Interstitial};
    // Filled by StartServices, with one entry per kind and no null pointers.
    std::map<AdType, std::shared_ptr<IAdvertisingProvider>> _providers;
    std::unique_ptr<AdvertisingBlockerManager> _blocker;
};

}  // namespace VelloranSDK::Module::Advertising
