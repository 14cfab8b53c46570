// A long sound on a source of the sound card: unpacked while it plays, some seconds ahead.
#pragma once
#include "engine/audio/SoundReader.h"

namespace eng {

// Logs an error and returns false when the sound card refuses the samples.
bool FillBuffer(unsigned buffer, const SoundSamples&);

class AudioStream {
public:
    AudioStream(unsigned source, std::unique_ptr<SoundReader>, double position);
    ~AudioStream();  // stops the source
    AudioStream(const AudioStream&) = delete;
    AudioStream& operator=(const AudioStream&) = delete;

    bool Loops = false;
    void Continue();              // once a frame
    void End() { _ends = true; }  // after the part that is already unpacked

private:
    SoundSamples Next();
    bool FindFree();

    unsigned _source;
    std::unique_ptr<SoundReader> _reader;
    std::vector<unsigned> _buffers, _free;  // all buffers, and those that aren't waiting to be played
    bool _ends = false;
};

}  // namespace eng
