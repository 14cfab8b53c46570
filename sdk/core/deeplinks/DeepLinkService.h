// Tells listeners about links that open the game.
#pragma once
#include "sdk/core/Velloran.h"
#include "sdk/core/deeplinks/DeepLinkData.h"

namespace VelloranSDK::Module::Core {

// Keeps one data object for the startup link and one for the foreground link, and passes their
// events on as its own. When a data object raises Activated or Updated, the handler attached by
// Listen logs its text and then raises the matching event here with a pointer to that object. T
// has to be constructible from a DeepLinkType and offer the events and Text() of
// MutableDeepLinkData.
template <class T>
class AbstractDeepLinkService : public eng::Object {
public:
    eng::Event<T*> DeepLinkDataUpdated, DeepLinkDataActivated;

    // A null locator selects the global one.
    AbstractDeepLinkService(ServiceLocator* locator, std::string logTag)
        : _locator(locator ? *locator : Velloran::ServiceLocator()), _logTag(std::move(logTag)) {}

    T& StartupDeepLinkData() { return _startup; }
    T& LastForegroundDeepLinkData() { return _foreground; }
    virtual T* GetDeepLinkData(DeepLinkType type) {
        if (type == DeepLinkType::Startup) return &_startup;
        if (type == DeepLinkType::Foreground) return &_foreground;
        // Install ends up here, since no object is kept for it; callers must be ready for null.
        Velloran::Logger().LogError("Unknown deep link type: {0}", NameOf(type));
        Velloran::Logger().LogError(
            "Specified argument was out of the range of valid values. (Parameter 'type')");
        return nullptr;
    }
    // Earlier links are not reported again, but can still be read.
    void Initialise() {
        Note("Initialising");
        // Until this runs, links fill the data objects but raise nothing on the service.
        Listen(_startup);
        Listen(_foreground);
    }

protected:
    void Listen(T& data) {
        // The handler keeps a reference to data, which therefore has to outlive the subscription;
        // Initialise passes members of this service.
        data.Activated.Add(this, [this, &data] { OnDeepLinkDataActivated(data); });
        data.Updated.Add(this, [this, &data] { OnDeepLinkDataUpdated(data); });
    }
    virtual void OnDeepLinkDataActivated(T& data) {
        Note("Deep link data activated: " + data.Text());
        // The pointer leads to the service's own member, so listeners must neither delete it nor
        // keep it beyond the service's life.
        DeepLinkDataActivated.Raise(&data);
    }
    virtual void OnDeepLinkDataUpdated(T& data) {
        Note("Deep link data updated: " + data.Text());
        DeepLinkDataUpdated.Raise(&data);
    }
    void Note(const std::string& message) const { Velloran::Logger().LogInfo("{0}: {1}", _logTag, message); }

    ServiceLocator& _locator;
    std::string _logTag;
    T _startup{DeepLinkType::Startup}, _foreground{DeepLinkType::Foreground};
};

// Links that the system gives to the program.
class PlatformDeepLinkService final : public AbstractDeepLinkService<PlatformDeepLinkData> {
    BINDABLE(PlatformDeepLinkService)
public:
    PlatformDeepLinkService();

private:
    // Overwrites the previous foreground link, so a listener that needs the old values has to copy
    // them.
    void OnLink(std::string address) { _foreground.SetUrl(address); }
};

}  // namespace VelloranSDK::Module::Core
