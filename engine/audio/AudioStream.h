// A long sound on a source of the sound card: unpacked while it plays, some seconds ahead.
#pragma once
#include "engine/audio/SoundReader.h"

namespace eng {

// False, with a line in the log, when the card refuses it.
bool FillBuffer(unsigned buffer, const SoundSamples&);

class AudioStream {
public:
    AudioStream(unsigned source, std::unique_ptr<SoundReader>, double position);
    ~AudioStream();  // the source stands still
    AudioStream(const AudioStream&) = delete;
    AudioStream& operator=(const AudioStream&) = delete;

    bool Loops = false;
    void Continue();              // once a frame
    void End() { _ends = true; }  // after what is unpacked already

private:
    SoundSamples Next();
    bool FindFree();

    unsigned _source;
    std::unique_ptr<SoundReader> _reader;
    std::vector<unsigned> _buffers, _free;  // all, and those of them that don't wait to be heard
    bool _ends = false;
};

}  // namespace eng
