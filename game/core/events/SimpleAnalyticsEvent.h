// Sends the game's own events to the analytics services. A fault while sending is logged, and play goes on.
#pragma once
#include "sdk/analytics/AnalyticsService.h"
#include "sdk/analytics/IAnalytics.h"

class SimpleAnalyticsEvent : public Component {
    COMPONENT(SimpleAnalyticsEvent, Component)
public:
    using IAnalytics = VelloranSDK::Module::Analytics::IAnalytics;
    using PropertyMap = VelloranSDK::Module::Core::PropertyMap;

    // ---- From scenes
    std::string EventName, EventPlacement;
    void SendEvent() { SendEvent_AppMetrica(EventName, EventPlacement); }

    // ---- The services; null until the SDK has them
    static std::shared_ptr<IAnalytics> OrventoService();
    static std::shared_ptr<IAnalytics> AppMetrica();
    static std::shared_ptr<IAnalytics> AppsFlyerService();

    // `force` also sends the waiting events.
    static void SendEvent_Orvento(const std::string& eventName, const PropertyMap& properties,
                                  bool force = false);
    static void SendEvent_AppMetrica(const std::string& name, const PropertyMap& properties, bool force);
    static void SendEvent_AppMetrica(const std::string& name) {
        SendEvent_AppMetrica(name, PropertyMap(), false);
    }
    static void SendEvent_AppMetrica(const std::string& name, const std::string& placement);
    static void SendEvent_AppsFlyer(const std::string& name);
};
