// Collects the events of all sources and raises them again for listeners that follow all ads.
#pragma once
#include "sdk/ads/AdvertisingMediator.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Advertising {

class IAdvertisingManager;

// The listeners' side of the hub. Code that follows ads needs only this class and no knowledge of
// sources or mediators.
class IAdvertisingManagerEvents : public eng::Object {
    BINDABLE(IAdvertisingManagerEvents)
public:
    // These carry no params. They are raised only for kinds that the manager lists as full-screen
    // at that moment.
    eng::Event<> BeforeFullScreenAdOpened, AfterFullScreenAdOpened;
    AdEvent ImpressionDataReceived, AdRequested, AdRespond, AdTryShow, AdOpened, AdClosed, AdAutoClosed,
        AdClicked, AdFullyWatched, AdNeeded, AdDataRefreshed, OnAdTryDestroy, OnAdDestroy, OnAdDestroyFailed;
    eng::Event<IAdvertisingMediator*, Core::InitializationStatus> MediationInitialized;
};

// The sources' side of the hub, used while the providers and mediators are being set up.
class IAdvertisingEventsCollector {
    BINDABLE(IAdvertisingEventsCollector)
public:
    virtual ~IAdvertisingEventsCollector() = default;
    // Call it once per source: a second call would add the handlers again.
    virtual void AddAdvertisingEventsSource(IAdvertisingSourceEvents&) = 0;
    virtual void AddInitializationEvent(Core::IInitializable&) = 0;
};

// Both interfaces must lead to the same object. With two instances, the sources would feed one hub
// while the listeners waited on the other.
class AdvertisingManagerEvents final : public IAdvertisingManagerEvents, public IAdvertisingEventsCollector {
    BINDABLE(AdvertisingManagerEvents, IAdvertisingManagerEvents, IAdvertisingEventsCollector)
    Core::Needed<IAdvertisingManager> _manager;

public:
    void AddAdvertisingEventsSource(IAdvertisingSourceEvents&) override;
    void AddInitializationEvent(Core::IInitializable&) override;

private:
    bool IsFullScreen(AdType) const;
    void OnTryShow(IMediationAdActionParams&);
    void OnOpened(IMediationAdActionParams&);
    void OnClosed(IMediationAdActionParams&);
    void OnMediatorInitialized(Core::IInitializable*, Core::InitializationStatus);
};

}  // namespace VelloranSDK::Module::Advertising
