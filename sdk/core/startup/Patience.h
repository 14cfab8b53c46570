// How long the start waits for an outside service. Answers that come later still count.
#pragma once
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

class Patience {
public:
    // When one service didn't answer, there is most likely no connection: for the rest of the start, each
    // further service gets only a second.
    static double Seconds() { return _isLost && !Velloran::IsInitialized() ? 1 : 10; }
    static void Lose() { _isLost = true; }

private:
    static inline eng::PerRun<bool> _isLost;
};

}  // namespace VelloranSDK::Module::Core
