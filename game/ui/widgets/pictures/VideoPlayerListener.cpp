/*
 * Checks the player each frame and fires once per enabling, even if the exact frame was skipped.
 */
#include "game/ui/widgets/pictures/VideoPlayerListener.h"

DESCRIBE(VideoPlayerListener) {
    FIELDS(TargetVideoPlayer, TargetFrame, OnTargerFrame);
    NEEDS(TargetVideoPlayer);
}

void VideoPlayerListener::OnFrame() {
    if (isCalled || TargetVideoPlayer->Frame() < TargetFrame) return;
    isCalled = true;
    OnTargerFrame.Invoke();
}
