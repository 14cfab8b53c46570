#include "engine/audio/AudioStream.h"

#include <AL/al.h>

#include "engine/core/log/Log.h"

namespace eng {

bool FillBuffer(unsigned buffer, const SoundSamples& samples) {
    alBufferData(buffer, samples.Channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.Data.data(),
                 ALsizei(samples.Data.size() * sizeof(int16_t)), samples.Rate);
    ALenum error = alGetError();
    if (error != AL_NO_ERROR) LogError("the sound card refuses a sound: {0}", alGetString(error));
    return error == AL_NO_ERROR;
}

AudioStream::AudioStream(unsigned source, std::unique_ptr<SoundReader> reader, double position)
    : _source(source), _reader(std::move(reader)) {
    alSourcei(_source, AL_BUFFER, 0);
    _reader->Seek(position);
}

AudioStream::~AudioStream() {
    alSourceStop(_source);
    alSourcei(_source, AL_BUFFER, 0);
    alDeleteBuffers(ALsizei(_buffers.size()), _buffers.data());
}

SoundSamples AudioStream::Next() {
    constexpr double kPart = 0.5;  // seconds
    SoundSamples samples = _reader->Read(kPart);
    if (!samples.Data.empty() || !Loops) return samples;
    _reader->Seek(0);
    return _reader->Read(kPart);
}

// False when enough of the sound is already unpacked.
bool AudioStream::FindFree() {
    constexpr size_t kMost = 8;  // enough for the time without frames while a scene is built
    ALint played = 0;
    alGetSourcei(_source, AL_BUFFERS_PROCESSED, &played);
    for (; played > 0; --played) {
        unsigned buffer = 0;
        alSourceUnqueueBuffers(_source, 1, &buffer);
        _free.push_back(buffer);
    }
    if (_free.empty() && _buffers.size() < kMost) {
        _buffers.push_back(0);
        alGenBuffers(1, &_buffers.back());
        _free.push_back(_buffers.back());
    }
    return !_free.empty();
}

void AudioStream::Continue() {
    if (_ends || !FindFree()) return;
    SoundSamples samples = Next();
    _ends = samples.Data.empty() || !FillBuffer(_free.back(), samples);
    if (_ends) return;
    alSourceQueueBuffers(_source, 1, &_free.back());
    _free.pop_back();
    ALint state = AL_PLAYING;
    alGetSourcei(_source, AL_SOURCE_STATE, &state);
    if (state != AL_PLAYING) alSourcePlay(_source);
}

}  // namespace eng
