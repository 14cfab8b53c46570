// Waits for the routines of SDK modules: co_await them.
#pragma once
#include "engine/core/time/Routine.h"

namespace VelloranSDK::Module::Core {

class Waits : public eng::Object {
public:
    static Waits& Get();

    // Until the condition holds or that many real seconds have passed: look at your own flag to tell which.
    eng::Routine WaitWhile(double timeout, std::function<bool()> condition,
                           std::function<void()> onCompleted);
    // Counts only time in which the player saw the program; tells each frame's share.
    eng::Routine WaitWithoutBackgroundTime(double time, std::function<void(double)> onTick);
};

}  // namespace VelloranSDK::Module::Core
