// Shows a video as soon as it can be played.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/video/VideoPlayer.h"

class UiVideoPlayer : public Component {
    COMPONENT(UiVideoPlayer, Component)
public:
    Ref<VideoPlayer> Video;
    Ref<RawImage> TargetImage;
    bool PlayOnEnable = true;

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine PlayWhenPrepared();
    RoutineHandle _playing;
};
