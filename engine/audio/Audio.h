// The sound device of the machine.
#pragma once
#include "engine/audio/AudioDevice.h"

namespace eng {

struct Audio {
    // Without it, or without a sound card, everything runs the same in silence. A device may be opened on
    // another thread before: a sound server takes its time.
    static void Open(std::unique_ptr<AudioDevice> = AudioDevice::Open());
    static void Close();
    static bool IsOpen();
    static void SetPaused(bool);  // while the world stands still
    // Opens the device anew, as it is when another program has taken it; what sounds goes on where it is.
    static void Reset();
};

}  // namespace eng
