// Sounds without a sound card: when they end, and what would be heard of them.
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <numbers>

#include "engine/audio/Audio.h"
#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioSource.h"
#include "tests/Support.h"

namespace {

constexpr int kRate = 8000;

// A mono WAV file with a low tone that loops without a step.
std::string ToneFile(double seconds) {
    // The sine repeats every 20 samples, which at 8000 samples a second is 400 Hz. A whole number
    // of seconds therefore holds whole waves, and the last sample leads smoothly into the first.
    auto samples = uint32_t(seconds * kRate);
    std::string file = "RIFF....WAVEfmt ";
    // Appends the raw bytes of a value, so the casts below decide how wide each field of the
    // header is.
    auto add = [&file](auto value) { file.append(reinterpret_cast<const char*>(&value), sizeof value); };
    // The format chunk in its fixed order: its size, PCM, one channel, sample rate, bytes per
    // second, bytes per frame and bits per sample. One 16 bit channel makes 2 bytes per frame.
    add(uint32_t(16));
    add(uint16_t(1));
    add(uint16_t(1));
    add(uint32_t(kRate));
    add(uint32_t(kRate * 2));
    add(uint16_t(2));
    add(uint16_t(16));
    file += "data";
    add(samples * 2);
    for (uint32_t i = 0; i < samples; ++i) add(int16_t(8000 * std::sin(double(i) * std::numbers::pi / 10)));
    return file;
}

class AudioTest : public GameTest {
protected:
    AudioTest() {
        Content::SetFile("tone.wav", ToneFile(1));
        Tone = Content::Find<AudioClip>("tone");
    }
    Ref<AudioClip> Tone;
};

TEST_F(AudioTest, ASoundEndsWhenItsClipDoes) {
    Content::SetFile("slow.asset", "AudioMixer Pitch=0.5");
    struct {
        const char *fields, *code;
        // One second of tone divided by the pitch: 1 / 2 = 0.5, and 1 / 0.5 = 2 through the mixer.
        double seconds;
    } cases[] = {{"", "as recorded", 1}, {"Pitch=2", "fast", 0.5}, {"Mixer=slow", "by its mixer", 2}};
    for (auto& [fields, what, seconds] : cases) {
        Place(Format("+ Source\n  AudioSource Clip=tone PlayOnEnable=true {0}", fields));
        auto& source = At<AudioSource>("Source");
        // Looks 0.05 seconds before the expected end and again 0.05 after it.
        Step(seconds - 0.05);
        EXPECT_TRUE(source.IsPlaying()) << what;
        Step(0.1);
        EXPECT_FALSE(source.IsPlaying()) << what;
        // Each case places an object of the same name, so the last one has to go first.
        World::Clear();
    }
}

TEST_F(AudioTest, PitchBendsWhatSoundsAlready) {
    auto& source = Place<AudioSource>();
    source.PlayOneShot(Tone);
    Step(0.5);
    // Pitch 0 holds the sound where it is. Half a second of the clip is left however long the
    // pause lasts, and the 0.6 seconds at normal pitch use it up.
    source.Pitch = 0;
    Step(5);
    EXPECT_TRUE(source.IsPlaying());
    source.Pitch = 1;
    Step(0.6);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, LoopsAndOverlappingSoundsEndTogether) {
    auto& source = Place<AudioSource>();
    source.Clip = Tone;
    source.Loop = true;
    source.Play();
    source.PlayOneShot(Tone);
    // The single shot is over after 1 second, so only the loop still counts here. Stop() has to
    // end both kinds.
    Step(3);
    EXPECT_TRUE(source.IsPlaying());
    source.Stop();
    EXPECT_FALSE(source.IsPlaying());

    source.PlayOneShot(Tone);
    source.SetEnabled(false);  // cuts a line that is being said
    source.SetEnabled(true);
    // Enabling the source again must not bring back what was cut.
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, ABrokenFileIsSilent) {
    Content::SetFile("noise.ogg", "OggS and nothing else");
    auto& source = Place<AudioSource>();
    source.PlayOneShot(Content::Find<AudioClip>("noise"));
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_NE(Logged().find("noise.ogg: "), std::string::npos);
}

// ---- What the sound card would play
struct Loudness {
    // The mean of the absolute samples in one Listen(), not the peak.
    float Left = 0, Right = 0;
    float Jump = 0;  // the largest step between two samples; a click makes a large one
};

// Lets a test hear what AudioDevice plays. It opens an OpenAL loopback device, which mixes into
// memory when asked and not to a sound card, so each Listen() gives the next tenth of a second.
class Ears {
public:
    Ears() {
        auto open = Function<LPALCLOOPBACKOPENDEVICESOFT>("alcLoopbackOpenDeviceSOFT");
        // Pairs of name and value, ended by 0. Stereo floats must match the array in Listen(), and
        // HRTF is off so that left and right differ by plain panning.
        const ALCint form[] = {ALC_FORMAT_CHANNELS_SOFT,
                               ALC_STEREO_SOFT,
                               ALC_FORMAT_TYPE_SOFT,
                               ALC_FLOAT_SOFT,
                               ALC_FREQUENCY,
                               44100,
                               ALC_HRTF_SOFT,
                               ALC_FALSE,
                               0};
        _device = open(nullptr);
        ALCcontext* context = alcCreateContext(_device, form);
        alcMakeContextCurrent(context);
        Card = std::make_unique<AudioDevice>(_device, context);
        Card->SetEars({});
    }
    Loudness Listen() {  // a tenth of a second
        // Comes before rendering, so that what the device updates is heard in this block.
        Card->Continue(0.1f);
        // 44100 frames a second for 0.1 seconds.
        std::array<std::array<float, 2>, 4410> sound;
        Function<LPALCRENDERSAMPLESSOFT>("alcRenderSamplesSOFT")(_device, sound.data(),
                                                                 ALCsizei(sound.size()));
        Loudness sum;
        for (auto& [left, right] : sound) {
            sum.Left += std::abs(left);
            sum.Right += std::abs(right);
            // _last outlives the call, so a click on the border between two blocks is found as
            // well. Only the left ear is checked.
            sum.Jump = std::max(sum.Jump, std::abs(left - std::exchange(_last, left)));
        }
        return {sum.Left / float(sound.size()), sum.Right / float(sound.size()), sum.Jump};
    }
    std::unique_ptr<AudioDevice> Card;

private:
    template <class F>
    static F Function(const char* name) {
        return reinterpret_cast<F>(alcGetProcAddress(nullptr, name));
    }
    ALCdevice* _device;
    float _last = 0;
};

TEST_F(AudioTest, SoundsComeFromWhereTheyAre) {
    Ears ears;
    int channel = ears.Card->Start(*Tone, 0, {.Position = {5, 0, 1}});
    Loudness right = ears.Listen();
    EXPECT_GT(right.Right, right.Left * 2);
    ears.Card->SetEars(Affine::From({}, Euler({0, 180, 0}), {1, 1, 1}));
    // The block after a change can still contain the passage from old to new, so it is thrown away
    // and the next one measured. The tests below do the same.
    ears.Listen();
    Loudness turned = ears.Listen();
    EXPECT_GT(turned.Left, turned.Right * 2);

    ears.Card->Change(channel, {.Flat = true});
    ears.Listen();
    Loudness flat = ears.Listen();
    EXPECT_NEAR(flat.Left, flat.Right, flat.Left * 0.01f);

    // The settings are passed as a whole: a field left out falls back to its default, so Flat has
    // to be repeated.
    ears.Card->Change(channel, {.Flat = true, .Pitch = 0});
    ears.Listen();
    EXPECT_LT(ears.Listen().Left, flat.Left * 0.01f);
    ears.Card->Change(channel, {.Flat = true});
    ears.Listen();
    EXPECT_GT(ears.Listen().Left, flat.Left * 0.5f);
    ears.Card->Stop(channel);
    ears.Listen();
    EXPECT_EQ(ears.Listen().Left, 0);
}

TEST_F(AudioTest, NothingClicksWhenItStopsOrPauses) {
    Ears ears;
    int channel = ears.Card->Start(*Tone, 0, {.Flat = true});
    // At 44100 samples a second a 400 Hz tone moves by at most 2 * pi * 400 / 44100 = 0.057 of its
    // peak per sample. Cutting it off at the peak would make a step some 17 times as large, far
    // above the allowed 1.5.
    float usual = ears.Listen().Jump;
    // First the pause, then going on from it. Here the block right after the change is the one
    // that matters.
    for (float pitch : {0.f, 1.f}) {
        ears.Card->Change(channel, {.Flat = true, .Pitch = pitch});
        EXPECT_LT(ears.Listen().Jump, usual * 1.5f) << pitch;
    }
    ears.Card->Stop(channel);
    EXPECT_LT(ears.Listen().Jump, usual * 1.5f);
}

TEST_F(AudioTest, WhatWasSilencedMakesRoomForOthers) {
    Ears ears;
    ears.Card->Start(*Tone, 0, {.Flat = true});
    // No block is rendered between these calls, so a stopped sound must give up its place without
    // waiting for the device to mix on. The first sound keeps playing throughout.
    for (int i = 0; i < 200; ++i) {
        int channel = ears.Card->Start(*Tone, 0, {.Flat = true});
        ASSERT_GE(channel, 0) << i;
        ears.Card->Stop(channel);
    }
}

TEST_F(AudioTest, LongSoundsAreUnpackedWhileTheyPlay) {
    Content::SetFile("long.wav", ToneFile(3));
    auto clip = Content::Find<AudioClip>("long");
    Ears ears;
    ears.Card->Start(*Tone, 0, {.Flat = true, .Loop = true});
    ears.Listen();
    Loudness usual = ears.Listen();
    // Relies on the first sound of a new device getting channel 0.
    ears.Card->Stop(0);
    ears.Listen();

    int channel = ears.Card->Start(*clip, 1, {.Flat = true, .Loop = true});
    ears.Listen();
    // From second 1 of a 3 second clip, 7 seconds of listening pass its end twice. Neither seam
    // may change the loudness or click.
    for (int i = 0; i < 70; ++i) {
        Loudness now = ears.Listen();
        EXPECT_NEAR(now.Left, usual.Left, usual.Left * 0.05f) << i;
        EXPECT_LT(now.Jump, usual.Jump * 1.1f) << i;
    }
    ears.Card->Stop(channel);
    ears.Listen();
    EXPECT_EQ(ears.Listen().Left, 0);

    // Half a second is left from 2.5, which is five blocks. One more is allowed for the end, then
    // there must be silence.
    ears.Card->Start(*clip, 2.5, {.Flat = true});
    for (int i = 0; i < 5; ++i) EXPECT_GT(ears.Listen().Left, 0) << i;
    ears.Listen();
    EXPECT_EQ(ears.Listen().Left, 0);
}

// The length that the game reads from the head of a file is the length that is played.
TEST_F(AudioTest, EverySoundsLengthIsTrue) {
    int sounds = 0;
    for (const std::string& file : Content::Files()) {
        if (!file.ends_with(".ogg")) continue;
        auto clip = Content::Find<AudioClip>(file.substr(0, file.size() - 4));
        EXPECT_EQ(clip->Length, clip->Open()->Length()) << file;
        ++sounds;
    }
    // Without this the test would pass if no file had been found.
    EXPECT_GT(sounds, 0);
}

// OpenAL reads this when the first device is opened. The null driver plays to nobody.
const int gDriver = setenv("ALSOFT_DRIVERS", "null", 1);

struct Sounding {
    float Seconds, Gain;
};
// The sources that play on the sound card: how far each has come, and how loud it is.
std::vector<Sounding> Playing() {
    std::vector<Sounding> found;
    // OpenAL can't list its sources, so the low numbers are tried one by one. A context must be
    // current.
    for (ALuint source = 1; source < 100; ++source) {
        ALint state = 0;
        Sounding sound{};
        if (!alIsSource(source)) continue;
        alGetSourcei(source, AL_SOURCE_STATE, &state);
        alGetSourcef(source, AL_SEC_OFFSET, &sound.Seconds);
        alGetSourcef(source, AL_GAIN, &sound.Gain);
        if (state == AL_PLAYING) found.push_back(sound);
    }
    return found;
}

TEST_F(AudioTest, WhatSoundsGoesOnAfterTheDeviceWasOpenedAnew) {
    Audio::Open();
    ASSERT_TRUE(Audio::IsOpen());
    auto& source = Place<AudioSource>();
    source.Flat = true;
    // Slowed to a fiftieth, the clip lasts 50 seconds. After 40 it stands at 40 * 0.02 = 0.8, and
    // the new device must go on from there and not from the start.
    source.Pitch = 0.02f;
    source.PlayOneShot(Tone);
    Step(0.01);
    ASSERT_EQ(Playing().size(), 1u);
    Step(40);
    Audio::Reset();
    EXPECT_TRUE(source.IsPlaying());
    Step(0.01);
    ASSERT_EQ(Playing().size(), 1u);
    EXPECT_GT(Playing()[0].Seconds, 0.79f);
    Audio::Close();
    EXPECT_TRUE(source.IsPlaying()) << "silent, but as long as ever";
}

TEST_F(AudioTest, MusicFadesWhenItsSceneEnds) {
    Audio::Open();
    ASSERT_TRUE(Audio::IsOpen());
    Place("+ Music\n  AudioSource Clip=tone Loop=true Flat=true PlayOnEnable=true");
    Step(0.1);
    World::Clear();
    Step(0.1);
    ASSERT_EQ(Playing().size(), 1u);
    // A tenth of a second after its scene ended, the music must be quieter but neither cut off nor
    // at full volume.
    EXPECT_GT(Playing()[0].Gain, 0.5f);
    EXPECT_LT(Playing()[0].Gain, 0.95f);
    Step(1);
    // Passes both when the source is gone and when it still runs at zero gain.
    for (const Sounding& sound : Playing()) EXPECT_EQ(sound.Gain, 0);
    Audio::Close();
}

}  // namespace
