/*
 * Enabling prepares the video and waits until it can play; disabling hides the picture and ends
 * the wait.
 */
#include "game/ui/widgets/pictures/UiVideoPlayer.h"

DESCRIBE(UiVideoPlayer) {
    FIELDS(Video, TargetImage, PlayOnEnable);
    NEEDS(Video, TargetImage);
}

void UiVideoPlayer::OnCreated() {
    TargetImage->Obj().SetActive(false);
}
void UiVideoPlayer::OnEnabled() {
    if (PlayOnEnable) StartRoutine(_playing, PlayWhenPrepared());
}
void UiVideoPlayer::OnDisabled() {
    TargetImage->Obj().SetActive(false);
    StopRoutine(_playing);
}
Routine UiVideoPlayer::PlayWhenPrepared() {
    Video->Prepare();
    co_await Until{[video = Video] { return video->IsPrepared(); }};
    Video->Play();
    TargetImage->Texture = &Video->Picture();
    // The picture stays hidden for one more frame after playback and texture are set.
    co_await NextFrame{};
    TargetImage->Obj().SetActive(true);
}
