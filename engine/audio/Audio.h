// The sound device of the machine.
#pragma once

namespace eng {

struct Audio {
    // Without it, or without a sound card, everything runs the same in silence.
    static void Open();
    static void Close();
    static bool IsOpen();
    static void SetPaused(bool);  // while the world stands still
    // Opens the device anew, as it is when another program has taken it; what sounds goes on where it is.
    static void Reset();
};

}  // namespace eng
