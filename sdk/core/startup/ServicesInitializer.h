// Starts the services of one module, one per frame, and reports when all have answered.
#pragma once
#include "engine/core/time/Routine.h"
#include "sdk/core/startup/Initializable.h"

namespace VelloranSDK::Module::Core {

class ServicesInitializer : public eng::Object {
public:
    using Services = std::vector<std::shared_ptr<IInitializable>>;
    eng::Event<InitializationStatus> OnInitialized;

    // Ends when all services have reported. A service that is silent for too long counts as failed until it
    // reports, so that it can't keep the player from the game.
    eng::Routine Initialize(Services, bool isTrackingEnabled);

    bool IsInitialized() const { return _isInitialized; }
    const Services& Available() const { return _available; }  // those that reported a success

protected:
    virtual void BeforeInitializationCallback(InitializationStatus) {}
    virtual void AfterInitializationCallback(InitializationStatus) {}  // only where there are services

private:
    void OnReport(IInitializable*, InitializationStatus);
    void Finish(InitializationStatus);

    Services _all, _available;
    std::vector<IInitializable*> _silent;  // services that have not reported yet
    bool _isInitialized = false, _anyFailed = false;
};

}  // namespace VelloranSDK::Module::Core
