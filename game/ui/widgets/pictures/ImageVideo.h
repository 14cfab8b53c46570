// Short films inside the interface. A still picture stands for one that can't be shown yet.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/video/VideoClip.h"
#include "engine/video/VideoPlayer.h"

class ImageVideo : public Component {
    COMPONENT(ImageVideo, Component)
public:
    enum class PlaybackModes { PlayOnce, Loop, LoopWithDelay };
    Ref<VideoPlayer> Player;  // on the own object; added when there is none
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

// Raises its event at one place of a film: once, or in each pass.
class ImageVideoEvent : public Component {
    COMPONENT(ImageVideoEvent, Component)
public:
    Ref<ImageVideo> TargetImage;
    int Frame = 0;
    float Progress = -1;  // of the film, 0 to 1; counts when above 0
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
