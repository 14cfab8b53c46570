// How long the start waits for an outside service; what it says later still counts.
#pragma once
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

class Patience {
public:
    // Where one service was silent there is most likely no connection: during the start, those after it get
    // a second each.
    static double Seconds() { return _isLost && !Velloran::IsInitialized() ? 1 : 10; }
    static void Lose() { _isLost = true; }

private:
    static inline eng::PerRun<bool> _isLost;
};

}  // namespace VelloranSDK::Module::Core
