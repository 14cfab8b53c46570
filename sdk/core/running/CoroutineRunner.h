// Runs the routines of SDK services that are not components.
#pragma once
#include "engine/core/Component.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

// Puts routine control behind an interface, so that a service depends on ICoroutineRunner and not
// on the component that does the work. Both forms of Run end in the component's StartRoutine and
// return its handle. Stop passes such a handle to StopRoutine, so keep it if the work may have to
// be cancelled.
class ICoroutineRunner {
    BINDABLE(ICoroutineRunner)
public:
    virtual ~ICoroutineRunner() = default;
    virtual eng::RoutineHandle Run(eng::Routine) = 0;
    virtual eng::RoutineHandle Run(double delay, std::function<void()> action) = 0;  // real seconds
    virtual void Stop(eng::RoutineHandle) = 0;
};

class CoroutineRunner final : public eng::Component, public ICoroutineRunner {
    COMPONENT(CoroutineRunner, eng::Component)
public:
    eng::RoutineHandle Run(eng::Routine routine) override { return StartRoutine(std::move(routine)); }
    eng::RoutineHandle Run(double delay, std::function<void()> action) override;
    void Stop(eng::RoutineHandle handle) override { StopRoutine(handle); }

private:
    eng::Routine CallMethodWithDelay(double delay, std::function<void()> method);
};

}  // namespace VelloranSDK::Module::Core
