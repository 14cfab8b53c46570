#include "engine/audio/AudioDevice.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <AL/efx.h>

#include "engine/core/log/Log.h"

namespace eng {

constexpr size_t kMostChannels = 96;
constexpr double kLongestWhole = 1.5;  // seconds: shots and steps stay unpacked, lines and music don't
constexpr float kStandstill = 0.01f;   // slower sounds are only a rumble
constexpr float kSlowest = 0.001f;

std::unique_ptr<AudioDevice> AudioDevice::Open() {
    ALCdevice* device = alcOpenDevice(nullptr);
    if (!device) return nullptr;
    // Without the limiter, sounds that are too loud together are clipped. Sends are for echoes.
    const ALCint form[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, ALC_MAX_AUXILIARY_SENDS, 0, 0};
    ALCcontext* context = alcCreateContext(device, form);
    if (!context || !alcMakeContextCurrent(context)) {
        if (context) alcDestroyContext(context);
        alcCloseDevice(device);
        return nullptr;
    }
    return std::make_unique<AudioDevice>(device, context);
}

AudioDevice::AudioDevice(ALCdevice* device, ALCcontext* context) : _device(device), _context(context) {
    alDistanceModel(AL_NONE);  // AudioVoices computes the loudness
}

AudioDevice::~AudioDevice() {
    for (Channel& channel : _channels) {
        channel.Stream.reset();
        alDeleteSources(1, &channel.Source);
    }
    for (auto& [clip, buffer] : _buffers) alDeleteBuffers(1, &buffer);
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(_context);
    alcCloseDevice(_device);
}

bool AudioDevice::IsConnected() const {
    ALCint connected = ALC_TRUE;
    if (alcIsExtensionPresent(_device, "ALC_EXT_disconnect"))
        alcGetIntegerv(_device, ALC_CONNECTED, 1, &connected);
    return connected != ALC_FALSE;
}

void AudioDevice::SetPaused(bool paused) {
    using Switch = void (*)(ALCdevice*);
    auto change = reinterpret_cast<Switch>(
        alcGetProcAddress(_device, paused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT"));
    if (change) change(_device);
}

// OpenAL's z points the other way.
void AudioDevice::SetEars(const Affine& ears) {
    const float way[] = {ears.z.x, ears.z.y, -ears.z.z, ears.y.x, ears.y.y, -ears.y.z};
    alListener3f(AL_POSITION, ears.t.x, ears.t.y, -ears.t.z);
    alListenerfv(AL_ORIENTATION, way);
}

// ---- Clips
// The buffer of a short clip, which is unpacked as a whole when it is first heard.
unsigned AudioDevice::BufferOf(AudioClip& clip) {
    if (auto known = _buffers.find(&clip); known != _buffers.end()) return known->second;
    unsigned& buffer = _buffers[&clip];
    alGenBuffers(1, &buffer);
    FillBuffer(buffer, clip.Open()->Read(clip.Length));
    return buffer;
}

// ---- Channels
int AudioDevice::FreeChannel() {
    int silenced = -1;  // a channel that still plays, but unheard
    for (size_t i = 0; i < _channels.size(); ++i) {
        if (_channels[i].IsTaken) continue;
        ALint state = AL_STOPPED;
        ALfloat gain = 0;
        alGetSourcei(_channels[i].Source, AL_SOURCE_STATE, &state);
        alGetSourcef(_channels[i].Source, AL_GAIN, &gain);
        if (state != AL_PLAYING) return int(i);
        if (gain == 0) silenced = int(i);
    }
    if (_channels.size() == kMostChannels) {
        if (silenced >= 0) alSourceStop(_channels[size_t(silenced)].Source);
        return silenced;
    }
    Channel channel;
    alGenSources(1, &channel.Source);
    if (alGetError() != AL_NO_ERROR) return -1;
    _channels.push_back(std::move(channel));
    return int(_channels.size()) - 1;
}

int AudioDevice::Start(AudioClip& clip, double position, const Tone& tone) {
    int index = FreeChannel();
    if (index < 0) return -1;
    Channel& channel = _channels[size_t(index)];
    channel = {.Source = channel.Source, .IsTaken = true};
    if (clip.Length > kLongestWhole) {
        channel.Stream = std::make_unique<AudioStream>(channel.Source, clip.Open(), position);
        Change(index, tone);
        channel.Stream->Continue();
    } else {
        alSourcei(channel.Source, AL_BUFFER, ALint(BufferOf(clip)));
        alSourcef(channel.Source, AL_SEC_OFFSET, float(position));
        Change(index, tone);
        alSourcePlay(channel.Source);
    }
    return index;
}

// A sound with a pitch of 0 creeps on in silence: if it halted in the middle of a wave, it would click.
void AudioDevice::Change(int index, const Tone& tone) {
    unsigned source = _channels[size_t(index)].Source;
    Vec3 at = tone.Flat ? Vec3{} : tone.Position;
    alSourcei(source, AL_SOURCE_RELATIVE, tone.Flat);
    alSourcei(source, AL_SOURCE_SPATIALIZE_SOFT, !tone.Flat);
    alSource3f(source, AL_POSITION, at.x, at.y, -at.z);
    alSourcef(source, AL_GAIN, tone.Pitch < kStandstill ? 0 : tone.Gain);
    alSourcef(source, AL_PITCH, std::max(tone.Pitch, kSlowest));
    SetLoops(_channels[size_t(index)], tone.Loop);
}
void AudioDevice::SetLoops(Channel& channel, bool loops) {
    if (channel.Stream) channel.Stream->Loops = loops;
    else alSourcei(channel.Source, AL_LOOPING, loops);
}

// ---- Ends
// Turns the sound down, which takes the card some milliseconds. A sudden end would click.
void AudioDevice::Stop(int index) {
    Channel& channel = _channels[size_t(index)];
    alSourcef(channel.Source, AL_GAIN, 0);
    alSourcef(channel.Source, AL_PITCH, 1);
    if (channel.Stream) channel.Stream->End();
    Leave(index);
}
void AudioDevice::Leave(int index) {
    SetLoops(_channels[size_t(index)], false);
    _channels[size_t(index)].IsTaken = false;
}
void AudioDevice::FadeOut(int index) {
    constexpr float kSeconds = 0.6f;
    Channel& channel = _channels[size_t(index)];
    float gain = 0;
    alGetSourcef(channel.Source, AL_GAIN, &gain);
    channel.FallsBy = gain / kSeconds;
    channel.IsTaken = false;
}

void AudioDevice::Continue(float seconds) {
    for (size_t i = 0; i < _channels.size(); ++i) {
        Channel& channel = _channels[i];
        if (channel.Stream) channel.Stream->Continue();
        if (channel.FallsBy == 0) continue;
        float gain = 0;
        alGetSourcef(channel.Source, AL_GAIN, &gain);
        gain -= channel.FallsBy * seconds;
        if (gain > 0) {
            alSourcef(channel.Source, AL_GAIN, gain);
        } else {
            channel.FallsBy = 0;
            Stop(int(i));
        }
    }
}

}  // namespace eng
