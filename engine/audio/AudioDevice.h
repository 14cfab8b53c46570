// The sound card as the voices use it.
#pragma once
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioStream.h"

struct ALCdevice_struct;
struct ALCcontext_struct;

namespace eng {

class AudioDevice {
public:
    static std::unique_ptr<AudioDevice> Open();          // null when the machine has none
    AudioDevice(ALCdevice_struct*, ALCcontext_struct*);  // takes over both; the context is the current one
    ~AudioDevice();
    AudioDevice(const AudioDevice&) = delete;
    AudioDevice& operator=(const AudioDevice&) = delete;

    bool IsConnected() const;
    void SetPaused(bool);
    void SetEars(const Affine&);

    struct Tone {
        Vec3 Position;
        bool Flat = false, Loop = false;
        float Gain = 1, Pitch = 1;  // with a pitch of 0 the sound stands still
    };
    // -1 when the clip can't be read, or when the card has no more channels.
    int Start(AudioClip&, double position, const Tone&);
    void Change(int channel, const Tone&);
    void Stop(int channel);
    void FadeOut(int channel);
    void Leave(int channel);       // the rest of its clip is still played
    void Continue(float seconds);  // once a frame

private:
    unsigned BufferOf(AudioClip&);
    int FreeChannel();

    struct Channel {
        unsigned Source = 0;
        bool IsTaken = false;
        std::unique_ptr<AudioStream> Stream;  // of a long clip
        float FallsBy = 0;                    // how much quieter it gets in a second
    };
    static void SetLoops(Channel&, bool);
    ALCdevice_struct* _device;
    ALCcontext_struct* _context;
    std::vector<Channel> _channels;
    std::unordered_map<Ref<AudioClip>, unsigned> _buffers;
};

}  // namespace eng
