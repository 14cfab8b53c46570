// Starts all analytics services with the SDK.
#pragma once
#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/Needed.h"
#include "sdk/core/startup/ServicesInitializer.h"

namespace VelloranSDK::Module::Core {
class IInitObserver;
}

namespace VelloranSDK::Module::Analytics {

class IUserAnalyticsService;

struct IAnalyticsManagerSettings {
    BINDABLE(IAnalyticsManagerSettings)
public:
    bool IsTrackingEnabled = false, UseLegacyEventSystem = false;
    eng::Ref<eng::SceneObject> ParentSceneObject;  // parent of the objects that services create
    std::vector<std::shared_ptr<IAnalytics>> Services;
};

class IAnalyticsManager : public Core::ServicesInitializer {
    BINDABLE(IAnalyticsManager)
public:
    virtual eng::Routine StartServices() = 0;
    // The service of this class, if it has started successfully.
    template <class T>
    std::shared_ptr<T> GetService() const {
        for (auto& service : Available())
            if (auto found = std::dynamic_pointer_cast<T>(service)) return found;
        return nullptr;
    }
};

class AnalyticsManager final : public IAnalyticsManager {
    BINDABLE(AnalyticsManager, IAnalyticsManager)
    Core::Needed<IAnalyticsManagerSettings> _settings;
    Core::Needed<Core::IInitObserver> _observer;
    Core::Needed<IUserAnalyticsService> _user;

public:
    eng::Routine StartServices() override;

protected:
    void BeforeInitializationCallback(Core::InitializationStatus) override;
};

// Adds the module to the SDK, before the first scene.
void ConfigureAnalyticsModule();

}  // namespace VelloranSDK::Module::Analytics
