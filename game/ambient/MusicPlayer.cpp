/*
 * Plays one track at a time and fades it in. Play starts the source silent, and OnFrame then
 * raises its volume; Stop cuts it off at once. SetTrack only stops and exchanges the track, so
 * Play must follow.
 */
#include "game/ambient/MusicPlayer.h"

DESCRIBE(MusicPlayer) {
    FIELDS(CurrentTrack, Volume, PlayOnStart, Source, FadeTime);
    METHODS(Play, Stop);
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
    _fadeVolume = Source->Volume = 0;
    Source->Clip = CurrentTrack.Clip;
    Source->Play();
}
void MusicPlayer::Stop() {
    _fadeVolume = 0;
    Source->Stop();
    Source->Volume = 0;
    Source->Clip = nullptr;
}

void MusicPlayer::OnFrame() {
    // With a FadeTime of 2, a frame of 0.1 s adds 0.05. A time of 0 gives full volume without
    // dividing by it.
    if (Source->IsPlaying())
        _fadeVolume = FadeTime > 0 ? MoveToward(_fadeVolume, 1, Time::Delta / FadeTime) : 1;
    Source->Volume = Volume * _fadeVolume * CurrentTrack.Volume;
}
