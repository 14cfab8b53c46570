// Loads and shows one kind of ad of one mediation service, and reports what happened.
#pragma once
#include "engine/core/events/Event.h"
#include "engine/core/time/Routine.h"
#include "sdk/ads/AdActionParams.h"
#include "sdk/core/BindInfo.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Core {
class ICoroutineRunner;
}

namespace VelloranSDK::Module::Advertising {

using AdEvent = eng::Event<IMediationAdActionParams&>;

struct IAdvertisingSourceEvents {
    AdEvent OnImpressionDataReceived, OnAdRequested, OnAdRespond, OnAdTryShow, OnAdOpened, OnAdClosed,
        OnAdAutoClosed, OnAdClick, OnAdFullyWatch, OnAdNeeded, OnAdDataRefreshed, OnAdTryDestroy, OnAdDestroy,
        OnAdDestroyFailed;
};

// Raises a source's events, and works out from their order how a show ended.
class AdvertisingSourceEventsDispatcher : public IAdvertisingSourceEvents {
public:
    AdvertisingSourceEventsDispatcher(std::string serviceName, AdType adType)
        : ServiceName(std::move(serviceName)), AdType(adType) {}
    virtual ~AdvertisingSourceEventsDispatcher() = default;

    const std::string ServiceName;
    const Advertising::AdType AdType;
    bool IsFullyWatched = false;
    std::string CachedPlacement, LastLoadedCreativeId, LastLoadedAdNetwork;

    // Fills in everything that is known about this source.
    void Fill(IAdActionParams&, AdActionResultType) const;

    void Invoke_OnImpressionDataReceive(IMediationAdActionParams& params) {
        OnImpressionDataReceived.Raise(params);
    }
    void Invoke_OnAdRequested(IMediationAdActionParams& params) { OnAdRequested.Raise(params); }
    void Invoke_OnAdRespond(IMediationAdActionParams&);
    void Invoke_OnAdTryShow(IMediationAdActionParams&);
    virtual void Invoke_OnAdShow(IMediationAdActionParams&);
    virtual void Invoke_OnAdHide(IMediationAdActionParams&);
    void Invoke_OnAdAutoClosed(IMediationAdActionParams& params) { OnAdAutoClosed.Raise(params); }
    void Invoke_OnAdClick(IMediationAdActionParams& params) { OnAdClick.Raise(params); }
    void Invoke_OnAdFullyWatch(IMediationAdActionParams& params) {
        IsFullyWatched = true;
        OnAdFullyWatch.Raise(params);
    }
    void Invoke_OnAdNeeded(IMediationAdActionParams&, bool available);
    void Invoke_OnAdDestroyed(IMediationAdActionParams& params) { OnAdDestroy.Raise(params); }
    void Invoke_OnTryAdDestroy(IMediationAdActionParams& params) { OnAdTryDestroy.Raise(params); }
    void Invoke_OnAdDestroyFailed(IMediationAdActionParams& params) { OnAdDestroyFailed.Raise(params); }
};

// Reports each change of a banner's visibility once.
class BannerSourceEventDispatcher final : public AdvertisingSourceEventsDispatcher {
public:
    using AdvertisingSourceEventsDispatcher::AdvertisingSourceEventsDispatcher;
    bool IsBannerReadyToShow = false;
    void Invoke_OnAdShow(IMediationAdActionParams&) override;
    void Invoke_OnAdHide(IMediationAdActionParams&) override;

private:
    bool _isBannerShown = false;
};

class AdvertisingSourceBase : public eng::Object {
protected:
    Core::Needed<Core::ICoroutineRunner> _runner;

public:
    explicit AdvertisingSourceBase(std::unique_ptr<AdvertisingSourceEventsDispatcher> events)
        : _events(std::move(events)) {}

    virtual const char* ClassName() const = 0;
    Advertising::AdType AdType() const { return _events->AdType; }
    const std::string& ServiceName() const { return _events->ServiceName; }
    AdvertisingSourceEventsDispatcher& Events() { return *_events; }

    eng::Event<AdvertisingPriority> PriorityChanged;
    AdvertisingPriority Priority() const { return _priority; }
    void SetPriority(AdvertisingPriority);
    virtual void SetDefaultAdvertisingPriority() {}

    void Initialize();  // called once the mediation service is ready; starts the first load
    // Loads as soon as the settings allow this kind of ad to load.
    void LoadAd();

    virtual bool IsAdAvailable() = 0;
    virtual void AdNeeded(const std::string& placement) = 0;  // the game would like to show an ad
    virtual void Show(const std::string& placement) { _events->CachedPlacement = placement; }
    virtual void Hide() {}

protected:
    virtual void InitializeModule() {}
    virtual void StartLoadingAd();

private:
    eng::Routine WaitForPermission();
    bool IsAdCanBeLoaded() const;
    std::unique_ptr<AdvertisingSourceEventsDispatcher> _events;
    AdvertisingPriority _priority = AdvertisingPriority::DefaultPriority;
    bool _isWaiting = false;
};

}  // namespace VelloranSDK::Module::Advertising
