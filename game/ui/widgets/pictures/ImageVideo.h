// Short videos inside the interface. A still picture is shown until the video is ready.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/video/VideoClip.h"
#include "engine/video/VideoPlayer.h"

class ImageVideo : public Component {
    COMPONENT(ImageVideo, Component)
public:
    enum class PlaybackModes { PlayOnce, Loop, LoopWithDelay };
    Ref<VideoPlayer> Player;  // on this object; added if missing
    Ref<RawImage> Viewport;
    Ref<Image> Preview;  // may be missing
    Ref<VideoClip> _videoClip;
    bool InitOnAwake = true, PlayOnEnable = true;
    float PlaySpeed = 1;
    PlaybackModes PlaybackMode = PlaybackModes::Loop;
    float LoopDelay = 0;  // seconds of game time
    Hook<> StartEvent, StopEvent, DisableEvent;
    Hook<int64_t> FrameChangedEvent, LoopPointReachedEvent;

    void TryInit();
    void SetVideo(Ref<VideoClip> clip);
    void Play();
    void Stop();
    void Pause();

    void OnCreated() override;
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    void ShowViewport(bool isShown);
    void StartPlayback();
    void OnPrepared();
    void OnVideoStarted();
    void OnLoopPointReached();
    Routine PlayAfterDelay();

    bool _initialized = false, _playRequested = false;
    RoutineHandle _loopDelay;
    int64_t _lastFrameIndex = -1;
};
ENUM(ImageVideo::PlaybackModes, PlayOnce, Loop, LoopWithDelay)

// Raises its event at one point of a video: once, or each time it plays.
class ImageVideoEvent : public Component {
    COMPONENT(ImageVideoEvent, Component)
public:
    Ref<ImageVideo> TargetImage;
    int Frame = 0;
    float Progress = -1;  // of the video, 0 to 1; replaces Frame when above 0
    bool Single = true;
    Hook<> Event;

    void OnCreated() override;

private:
    void OnFrameChanged(int64_t frame);
    void OnLoopPoint(int64_t frame);
    void OnStop();
    bool _called = false, _needResetEvent = false;
    int64_t _resetFrame = 0;
};
