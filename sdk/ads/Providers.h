// Shows one kind of ad from the first source that has one.
#pragma once
#include "sdk/ads/AdvertisingBlocker.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Core {
// Only declared here: BannerProvider stores it inside Core::Needed, so code that calls the runner
// has to include its full header.
class ICoroutineRunner;
}

namespace VelloranSDK::Module::Advertising {

// May be called twice for one request: without a network it gets NoInternet at once, but an ad that was
// loaded earlier is still shown.
using AdCallback = std::function<void(AdActionResultType)>;

class IAdvertisingProvider : public eng::Object {
    BINDABLE(IAdvertisingProvider)
public:
    virtual bool IsAdShowing() const = 0;
    virtual Advertising::AdType AdType() const = 0;
    virtual const std::string& Placement() const = 0;
    virtual void Initialize(const std::vector<std::shared_ptr<IAdvertisingMediator>>&,
                            IAdvertisingEventsCollector&, IAdvertisingBlocker&) = 0;
    // Not const, unlike IsAdShowing and Placement, so an implementation may change its state while
    // it looks for an ad.
    virtual bool IsAdAvailable(const std::string& placement) = 0;
    virtual bool IsAdTypeEnabled() const = 0;
    // The callback has to survive two calls, so it must not move away or free what it captured on
    // the first one.
    virtual void ShowAd(const std::string& placement, AdCallback) = 0;
    virtual void HideAd(AdCallback) = 0;
};

// Holds what both full-screen and banner providers need: the sources, the placement and the
// showing flag. The source lists and the flag are private, so subclasses look up a source through
// FindAvailable and change the flag through SetShowing.
class AbstractAdvertisingProvider : public IAdvertisingProvider {
public:
    bool IsAdShowing() const override { return _isAdShowing; }
    const std::string& Placement() const override { return _placement; }
    void Initialize(const std::vector<std::shared_ptr<IAdvertisingMediator>>&, IAdvertisingEventsCollector&,
                    IAdvertisingBlocker&) override;
    // The source pointer converts to the answer: null means that no source has an ad for this
    // placement.
    bool IsAdAvailable(const std::string& placement) override { return FindAvailable(placement); }
    // One added source is enough, whether or not it has an ad loaded, so this can be true while
    // IsAdAvailable is false.
    bool IsAdTypeEnabled() const override { return !_sources.empty(); }

protected:
    virtual const char* ClassName() const = 0;
    AdvertisingSourceBase* FindAvailable(const std::string& placement);
    void SetShowing(bool);
    // Both hooks do nothing by default: FullScreenProvider overrides them and BannerProvider
    // leaves them as they are.
    virtual void OnOpened(IMediationAdActionParams&) {}
    virtual void OnClosed(IMediationAdActionParams&) {}

    // Not owned, and null until it is set, so code that can run before Initialize has to check it.
    IAdvertisingBlocker* _blocker = nullptr;
    // Placement() returns a reference to this string, so a caller that keeps the reference sees
    // later changes.
    std::string _placement = "Unknown";

private:
    AdvertisingSourceBase* SourceOf(IAdvertisingMediator&) const;
    void OnMediatorReady(Core::IInitializable*, Core::InitializationStatus);
    void AddAdvertisingSource(AdvertisingSourceBase&);
    void SortSources(AdvertisingPriority);
    // Plain pointers that keep nothing alive: the owner of the sources has to outlast their use
    // here.
    std::vector<AdvertisingSourceBase*> _sources, _ordered;
    bool _isAdShowing = false;
};

// Carries the whole show and hide logic of the two kinds below, which add only their ad type and
// name.
class FullScreenProvider : public AbstractAdvertisingProvider {
public:
    void ShowAd(const std::string& placement, AdCallback) override;
    void HideAd(AdCallback) override;

protected:
    void OnOpened(IMediationAdActionParams&) override;
    void OnClosed(IMediationAdActionParams&) override;

private:
    void Finish(AdActionResultType);
    AdCallback _hideCallback;
};

class RewardedProvider final : public FullScreenProvider {
    BINDABLE(RewardedProvider, IAdvertisingProvider)
public:
    Advertising::AdType AdType() const override { return AdType::RewardedVideo; }

protected:
    const char* ClassName() const override { return TypeName; }
};

class InterstitialProvider final : public FullScreenProvider {
    BINDABLE(InterstitialProvider, IAdvertisingProvider)
public:
    Advertising::AdType AdType() const override { return AdType::Interstitial; }

protected:
    const char* ClassName() const override { return TypeName; }
};

// A banner stays requested until it is hidden: it comes back after something else covered it.
class BannerProvider final : public AbstractAdvertisingProvider {
    BINDABLE(BannerProvider, IAdvertisingProvider)
    Core::Needed<Core::ICoroutineRunner> _runner;

public:
    Advertising::AdType AdType() const override { return AdType::Banner; }
    void Initialize(const std::vector<std::shared_ptr<IAdvertisingMediator>>&, IAdvertisingEventsCollector&,
                    IAdvertisingBlocker&) override;
    void ShowAd(const std::string& placement, AdCallback) override;
    void HideAd(AdCallback) override;

protected:
    const char* ClassName() const override { return TypeName; }

private:
    void ShowBanner();
    void HideActive();
    eng::Ref<AdvertisingSourceBase> _active;
    AdCallback _callback;
    // The wish is kept apart from _active, because a banner can still be wanted while none is on
    // screen.
    bool _isWanted = false, _isRetrying = false;
};

}  // namespace VelloranSDK::Module::Advertising
