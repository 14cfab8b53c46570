// Where the player came from.
#pragma once
#include "sdk/analytics/IAnalytics.h"

namespace VelloranSDK::Module::Analytics {

// Takes conversion data together with the name of the service it came from, so one receiver can
// handle several sources.
class IConversionAnalytics {
    BINDABLE(IConversionAnalytics)
public:
    virtual ~IConversionAnalytics() = default;
    virtual void SendConversion(const std::string& serviceName, const PropertyMap& data) = 0;
};

class IConversionSource : public eng::Object {
public:
    // Passes the source itself along, so a shared handler can ask it for ServiceName.
    eng::Event<IConversionSource*, const PropertyMap&> OnConversionDataReceived;
    virtual const char* ServiceName() const = 0;
};

class AbstractConversionAnalytics : public IConversionAnalytics {
public:
    explicit AbstractConversionAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void SendConversion(const std::string& serviceName, const PropertyMap& data) override;

private:
    // A reference, not owned: the analytics object must live longer than this one.
    IAnalytics& _analytics;
};

}  // namespace VelloranSDK::Module::Analytics
