// A service of the SDK that has a step of its own when the SDK starts.
#pragma once
#include "engine/core/events/Event.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

enum class InitializationStatus { None, Success, Failed, Warning };
ENUM(InitializationStatus, None, Success, Failed, Warning)

class IInitializable : public eng::Object {
    BINDABLE(IInitializable)
public:
    eng::Event<IInitializable*> OnServiceInitializationStart;
    eng::Event<IInitializable*, InitializationStatus> OnServiceInitialized;

    virtual const char* ClassName() const = 0;  // services of equal priority start in name order
    virtual int Priority() const = 0;           // higher ones start first
    virtual bool IsInitialized() const = 0;
    virtual void Initialize(bool isTrackingEnabled) = 0;
};

class AbstractInitializable : public IInitializable {
public:
    int Priority() const override { return 0; }
    bool IsInitialized() const override { return _isInitialized; }
    // Services call this first, then do their work and report in the end.
    void Initialize(bool) override { OnServiceInitializationStart.Raise(this); }

protected:
    void InvokeOnServiceInitialized(InitializationStatus);
    virtual void OnInitialized() {}  // only after a success

private:
    bool _isInitialized = false;
};

}  // namespace VelloranSDK::Module::Core
