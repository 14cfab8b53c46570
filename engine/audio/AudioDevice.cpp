#include "engine/audio/AudioDevice.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include "engine/core/Log.h"

namespace eng {

constexpr size_t kMostChannels = 96;
constexpr float kStandstill = 0.01f;  // slower sounds are only a rumble
constexpr float kSlowest = 0.001f;

std::unique_ptr<AudioDevice> AudioDevice::Open() {
    ALCdevice* device = alcOpenDevice(nullptr);
    if (!device) return nullptr;
    // Without it, sounds that are too loud together are clipped.
    const ALCint form[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};
    ALCcontext* context = alcCreateContext(device, form);
    if (!context || !alcMakeContextCurrent(context)) {
        if (context) alcDestroyContext(context);
        alcCloseDevice(device);
        return nullptr;
    }
    return std::make_unique<AudioDevice>(device, context);
}

AudioDevice::AudioDevice(ALCdevice* device, ALCcontext* context) : _device(device), _context(context) {
    alDistanceModel(AL_NONE);  // the voices know how loud they are
}

AudioDevice::~AudioDevice() {
    for (const Channel& channel : _channels) alDeleteSources(1, &channel.Source);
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

// z points the other way there.
void AudioDevice::SetEars(const Affine& ears) {
    const float way[] = {ears.z.x, ears.z.y, -ears.z.z, ears.y.x, ears.y.y, -ears.y.z};
    alListener3f(AL_POSITION, ears.t.x, ears.t.y, -ears.t.z);
    alListenerfv(AL_ORIENTATION, way);
}

// ---- Clips
unsigned AudioDevice::BufferOf(AudioClip& clip) {
    if (auto known = _buffers.find(&clip); known != _buffers.end()) return known->second;
    auto samples = clip.TakeSamples();
    if (!samples) return 0;
    unsigned buffer = 0;
    alGenBuffers(1, &buffer);
    alBufferData(buffer, samples->Channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples->Data.data(),
                 ALsizei(samples->Data.size() * sizeof(int16_t)), samples->Rate);
    if (ALenum error = alGetError(); error != AL_NO_ERROR)
        LogError(clip, "the sound card refuses it: {0}", alGetString(error));
    return _buffers[&clip] = buffer;
}

// ---- Channels
int AudioDevice::FreeChannel() {
    int silenced = -1;  // it still plays, unheard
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
    _channels.push_back(channel);
    return int(_channels.size()) - 1;
}

int AudioDevice::Start(AudioClip& clip, double position, const Tone& tone) {
    unsigned buffer = BufferOf(clip);
    int index = buffer ? FreeChannel() : -1;
    if (index < 0) return -1;
    Channel& channel = _channels[size_t(index)];
    channel.IsTaken = true;
    alSourcei(channel.Source, AL_BUFFER, ALint(buffer));
    alSourcef(channel.Source, AL_SEC_OFFSET, float(position));
    Change(index, tone);
    alSourcePlay(channel.Source);
    return index;
}

// What stands still creeps on in silence: halted in the middle of a wave, it would click.
void AudioDevice::Change(int channel, const Tone& tone) {
    unsigned source = _channels[size_t(channel)].Source;
    Vec3 at = tone.Flat ? Vec3{} : tone.Position;
    alSourcei(source, AL_SOURCE_RELATIVE, tone.Flat);
    alSourcei(source, AL_SOURCE_SPATIALIZE_SOFT, !tone.Flat);
    alSource3f(source, AL_POSITION, at.x, at.y, -at.z);
    alSourcei(source, AL_LOOPING, tone.Loop);
    alSourcef(source, AL_GAIN, tone.Pitch < kStandstill ? 0 : tone.Gain);
    alSourcef(source, AL_PITCH, std::max(tone.Pitch, kSlowest));
}

// The card turns it down within milliseconds; a sudden end would click.
void AudioDevice::Stop(int channel) {
    alSourcef(_channels[size_t(channel)].Source, AL_GAIN, 0);
    alSourcef(_channels[size_t(channel)].Source, AL_PITCH, 1);
    Leave(channel);
}
void AudioDevice::Leave(int channel) {
    alSourcei(_channels[size_t(channel)].Source, AL_LOOPING, AL_FALSE);
    _channels[size_t(channel)].IsTaken = false;
}

}  // namespace eng
