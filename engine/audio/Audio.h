// The sound device of the machine.
#pragma once
#include "engine/audio/AudioDevice.h"

namespace eng {

struct Audio {
    // Without this call, or without a sound card, everything runs the same in silence. The device may be
    // opened earlier on another thread, because a sound server takes its time.
    static void Open(std::unique_ptr<AudioDevice> = AudioDevice::Open());
    static void Close();
    static bool IsOpen();
    static void SetPaused(bool);  // while the world stands still
    // Opens the device again, such as after another program has taken it. Playing sounds continue.
    static void Reset();
};

}  // namespace eng
