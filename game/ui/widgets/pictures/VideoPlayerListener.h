// Raises an event once a video has reached a certain frame.
#pragma once
#include "engine/video/VideoPlayer.h"

class VideoPlayerListener : public Component {
    COMPONENT(VideoPlayerListener, Component)
public:
    Ref<VideoPlayer> TargetVideoPlayer;
    int64_t TargetFrame = 0;
    Hook<> OnTargerFrame;

    void OnFrame() override;
    void OnDisabled() override { isCalled = false; }

private:
    bool isCalled = false;
};
