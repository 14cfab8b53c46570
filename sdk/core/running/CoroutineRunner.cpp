/*
 * Makes a delayed call out of a routine that waits in real seconds and then calls the function, if
 * there is one.
 */
#include "sdk/core/running/CoroutineRunner.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(CoroutineRunner) {}

RoutineHandle CoroutineRunner::Run(double delay, std::function<void()> action) {
    return StartRoutine(CallMethodWithDelay(delay, std::move(action)));
}

// The function is taken by value so that the routine's own frame keeps it during the wait; a
// reference would dangle once Run has returned.
Routine CoroutineRunner::CallMethodWithDelay(double delay, std::function<void()> method) {
    co_await RealSeconds{delay};
    if (method) method();
}

}  // namespace VelloranSDK::Module::Core
