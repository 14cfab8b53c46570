// The publisher's own analytics service, and the events of the SDK and the game that it gets.
#pragma once
#include "sdk/analytics/AnalyticsService.h"
#include "sdk/analytics/areas/AbTestsAnalytics.h"
#include "sdk/core/orvento/Orvento.h"

namespace VelloranSDK::Module::Analytics {

class OrventoService final : public AbstractAnalyticsService, public IAbTestsAnalytics {
    BINDABLE(OrventoService, IAnalytics, IAbTestsAnalytics)
public:
    OrventoService() : AbstractAnalyticsService("Orvento") {}
    const char* ClassName() const override { return TypeName; }
    int Priority() const override { return 10; }  // starts before all others
    void Initialize(bool isTrackingEnabled) override;

    // These do nothing until the service has started.
    void SetAppsFlyerId(const std::string&);
    void SetMinTimeBetweenSessionsMillis(int64_t);
    void ForceSendEvents();
    void SetAbProperties(const std::string& remoteServiceAbbreviation, const PropertyMap&) override;
    void RemoveAbProperties() override;

protected:
    void SendEventToService(const std::string& eventName, const PropertyMap&, bool force) override;

private:
    std::unique_ptr<OrventoSDK::Orvento> _orvento;
};

void ConfigureOrventoModule();

}  // namespace VelloranSDK::Module::Analytics
