// A recorded sound: an Ogg Vorbis or WAV file with one or two channels.
#pragma once
#include <future>

#include "engine/content/Content.h"

namespace eng {

struct SoundSamples {
    std::vector<int16_t> Data;  // the channels of a moment lie side by side
    int Channels = 1, Rate = 44100;
};

class AudioClip : public Asset {
    ASSET(AudioClip, Asset)
public:
    std::string File;
    double Length = 0;  // seconds

    // For who plays them. They are read beside the game: the first call begins it and gives none; once they
    // are there, a call hands them over, and the next one would begin anew.
    std::optional<SoundSamples> TakeSamples();

private:
    std::future<std::optional<SoundSamples>> _reading;
};

}  // namespace eng
