// Waits for the routines of SDK modules: co_await them.
#pragma once
#include "engine/core/time/Routine.h"

namespace VelloranSDK::Module::Core {

class Waits : public eng::Object {
public:
    static Waits& Get();

    // Waits until the condition is true or `timeout` real seconds have passed; check it to see which.
    eng::Routine WaitWhile(double timeout, std::function<bool()> condition,
                           std::function<void()> onCompleted);
    // Counts only the time in which the player saw the program; `onTick` gets each frame's share.
    eng::Routine WaitWithoutBackgroundTime(double time, std::function<void(double)> onTick);
};

}  // namespace VelloranSDK::Module::Core
