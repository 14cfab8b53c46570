#include "game/ambient/sound/MusicPlayer.h"

DESCRIBE(MusicPlayer) {
    FIELDS(CurrentTrack, Volume, PlayOnStart, Source, FadeTime);
    NEEDS(Source);
    METHODS(Play, Stop, FadeOut);
}

void MusicPlayer::OnStarted() {
    SetTrack(CurrentTrack);
    if (TrackExist() && PlayOnStart) Play();
}

void MusicPlayer::SetTrack(MusicTrack track) {
    Stop();
    CurrentTrack = track;
}
void MusicPlayer::Play() {
    if (!TrackExist()) return LogInfo(*this, "Clip is null");
    _fadesOut = false;
    _fadeVolume = Source->Volume = 0;
    Source->Clip = CurrentTrack.Clip;
    Source->Play();
}
void MusicPlayer::Stop() {
    _fadesOut = false;
    _fadeVolume = 0;
    Source->Stop();
    Source->Volume = 0;
    Source->Clip = nullptr;
}

void MusicPlayer::FadeOut() {
    _fadesOut = Source->IsPlaying();
}

void MusicPlayer::OnFrame() {
    if (_fadesOut) {  // in real time, because a page may stop the game's time
        _fadeVolume = FadeTime > 0 ? MoveToward(_fadeVolume, 0, Time::RealDelta / FadeTime) : 0;
        if (_fadeVolume == 0) Stop();
    } else if (Source->IsPlaying())
        _fadeVolume = FadeTime > 0 ? MoveToward(_fadeVolume, 1, Time::Delta / FadeTime) : 1;
    Source->Volume = Volume * _fadeVolume * CurrentTrack.Volume;
}
