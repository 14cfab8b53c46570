// Reports the player and the machine: once a run, and whenever something about the player changes.
#pragma once
#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/BindInfo.h"
#include "sdk/core/abstraction/IConsentManager.h"
#include "sdk/core/startup/InitObserver.h"

namespace VelloranSDK::Module::Analytics {

class IConversionSource;

// What an adapter can be told about the player and the app. The first three reports must be
// implemented; the others have empty bodies, so an adapter overrides just the ones it wants.
class IUserAnalytics {
    BINDABLE(IUserAnalytics)
public:
    virtual ~IUserAnalytics() = default;
    virtual void SendUserInfo(const PropertyMap& data) = 0;
    virtual void SendAppBackground() = 0;
    virtual void SendAppForeground() = 0;
    virtual void SendVelloranSdkInitialized(const Core::VelloranInitInfo&) {}
    virtual void SendCmpClosed(const Core::ICmpInfo&) {}
    virtual void SendTryShowUpdateCmp(int /*formNumber*/) {}
};

// Resolved apart from IUserAnalytics, so an adapter that wants the ids must be bound under this
// type as well.
class IUserIdAnalytics {
    BINDABLE(IUserIdAnalytics)
public:
    virtual ~IUserIdAnalytics() = default;
    virtual void SendAppsFlyerID(const std::string&) = 0;
    virtual void SendFirebaseID(const std::string&) = 0;
};

class IUserAnalyticsService : public eng::Object {
    BINDABLE(IUserAnalyticsService)
public:
    // Takes no data, because the service gathers the device description itself and passes it to
    // the adapters' method of the same name.
    virtual void SendUserInfo() = 0;
    virtual void SendVelloranSdkInitialized(const Core::VelloranInitInfo&) = 0;
    virtual void SendCmpClosed(const Core::ICmpInfo&) = 0;
    virtual void SendTryShowUpdateCmp(int formNumber) = 0;
    virtual void RegisterConversionSource(std::shared_ptr<IConversionSource>) = 0;
};

// The hooks to app state, init and ids are made in ResolveDependencies and not in a constructor,
// so until that has run only the direct Send calls reach the adapters.
class UserAnalyticsService final : public IUserAnalyticsService, public Core::IResolvable {
    BINDABLE(UserAnalyticsService, IUserAnalyticsService)
public:
    void ResolveDependencies(Core::ServiceLocator&) override;
    void SendUserInfo() override;
    void SendVelloranSdkInitialized(const Core::VelloranInitInfo&) override;
    void SendCmpClosed(const Core::ICmpInfo&) override;
    void SendTryShowUpdateCmp(int formNumber) override;
    void RegisterConversionSource(std::shared_ptr<IConversionSource>) override;

private:
    void OnConversion(IConversionSource*, const PropertyMap&);
    std::vector<std::shared_ptr<IConversionSource>> _sources;
};

// Base for adapters that write to one analytics service. It ignores ids until a subclass overrides
// those methods, and a subclass must supply SaveKeyPrefix.
class AbstractUserAnalytics : public IUserAnalytics, public IUserIdAnalytics {
    BINDABLE(AbstractUserAnalytics, IUserAnalytics, IUserIdAnalytics)
public:
    explicit AbstractUserAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void SendUserInfo(const PropertyMap& data) override {
        // The last argument asks for a forced send. What that means is up to the service: Orvento
        // flushes its events, Firebase ignores it.
        _analytics.SendEvent("application_start", data, true);
    }
    void SendAppBackground() override;
    void SendAppForeground() override;
    void SendAppsFlyerID(const std::string&) override {}
    void SendFirebaseID(const std::string&) override {}

protected:
    enum class DataStatus { NoChanges, New, Changed };
    virtual const char* SaveKeyPrefix() const = 0;
    std::string GetPrefsKey(const char* saveKey) const;
    // A second call with the same id returns NoChanges, so ask once and keep the answer.
    DataStatus CheckDataForChanges(const std::string& userId, const char* saveKey) const;  // also saves it
    IAnalytics& _analytics;

private:
    // Empty until the app first goes to the background in this run, which keeps the first
    // foreground from being reported.
    std::optional<double> _backgroundTime;
};

}  // namespace VelloranSDK::Module::Analytics
