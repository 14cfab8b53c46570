// Runs a step that uses an outside library: an exception is logged and ends only that step.
//     if (!Guarded("the report", [&] { library.Send(report); })) ...
#pragma once
#include <exception>

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

template <class F>
bool Guarded(std::string_view what, const F& step) {  // false: it failed
    std::string fault = "an unknown fault";
    try {
        step();
        return true;
    } catch (const std::exception& error) {
        fault = error.what();
    } catch (...) {}
    Velloran::Logger().LogError("{0} failed: {1}", what, fault);
    return false;
}

}  // namespace VelloranSDK::Module::Core
