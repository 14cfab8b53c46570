// One piece of music, faded in.
#pragma once
#include "engine/audio/AudioSource.h"

struct MusicTrack {
    float Volume = 1;
    Ref<AudioClip> Clip;
};
RECORD(MusicTrack, Volume, Clip)

class MusicPlayer : public Component {
    COMPONENT(MusicPlayer, Component)
public:
    MusicTrack CurrentTrack;
    float Volume = 1;
    bool PlayOnStart = true;
    Ref<AudioSource> Source;
    float FadeTime = 1;  // seconds

    bool TrackExist() const { return bool(CurrentTrack.Clip); }
    void SetTrack(MusicTrack);
    void Play();
    void Stop();
    void FadeOut();  // stops the music after the fade

    void OnStarted() override;
    void OnFrame() override;

private:
    float _fadeVolume = 0;
    bool _fadesOut = false;
};
