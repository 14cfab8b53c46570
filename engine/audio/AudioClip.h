// A recorded sound: an Ogg Vorbis or WAV file with one or two channels.
#pragma once
#include "engine/audio/SoundReader.h"
#include "engine/content/Content.h"

namespace eng {

class AudioClip : public Asset {
    ASSET(AudioClip, Asset)
public:
    std::string File;
    double Length = 0;  // seconds

    std::unique_ptr<SoundReader> Open();  // a new reader for each playback
    void Keep(std::string_view file);     // keeps the file's bytes, so that Open needs no disk

private:
    std::shared_ptr<const std::string> _packed;
};

}  // namespace eng
