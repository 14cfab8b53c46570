/*
 * Plays a clip through a VideoPlayer on the same object and swaps the preview for the moving
 * picture once playback has started. TryInit has to run before Play, since it finds the player and
 * subscribes to it. Play records a request; StartPlayback runs at once if the clip is prepared, or
 * else from OnPrepared. At the end of the clip PlaybackMode decides whether it starts again.
 * ImageVideoEvent follows the frame, loop and stop hooks to raise its own event at a chosen point.
 */
#include "game/ui/widgets/pictures/ImageVideo.h"

DESCRIBE(ImageVideo) {
    FIELDS(Viewport, Preview, _videoClip, InitOnAwake, PlayOnEnable, PlaySpeed, PlaybackMode, LoopDelay,
           StartEvent, StopEvent, DisableEvent, FrameChangedEvent, LoopPointReachedEvent);
    NEEDS(Viewport);
    METHODS(TryInit, SetVideo, Play, Stop, Pause);
}
DESCRIBE(ImageVideoEvent) {
    FIELDS(TargetImage, Frame, Progress, Single, Event);
    NEEDS(TargetImage);
}

// ---- The video
void ImageVideo::OnCreated() {
    if (InitOnAwake) TryInit();
}

void ImageVideo::TryInit() {
    // Keeps a second call from subscribing to the player twice.
    if (_initialized) return;
    Player = Obj().GetComponent<VideoPlayer>();
    if (!Player) Player = Obj().AddComponent<VideoPlayer>();
    Player->Speed = PlaySpeed;
    Player->Prepared.Add(this, &ImageVideo::OnPrepared);
    Player->Started.Add(this, &ImageVideo::OnVideoStarted);
    Player->Ended.Add(this, &ImageVideo::OnLoopPointReached);
    _initialized = true;
    ShowViewport(false);
}

void ImageVideo::ShowViewport(bool isShown) {
    Viewport->Obj().SetActive(isShown);
    if (Preview) Preview->Obj().SetActive(!isShown);
}

void ImageVideo::OnEnabled() {
    if (!PlayOnEnable) return;
    if (!_initialized) return LogError(*this, "ImageVideo is not initialized");
    // SetVideo goes through Stop, which clears the play request, so Play has to follow it.
    if (_videoClip && _videoClip != Player->Clip) SetVideo(_videoClip);
    Play();
}

void ImageVideo::SetVideo(Ref<VideoClip> clip) {
    TryInit();  // its page may not have been open yet
    Stop();
    _videoClip = clip;
    Player->Clip = clip;
    Viewport->Texture = nullptr;
    ShowViewport(false);
    // Only prepares ahead: OnPrepared starts nothing until Play has made a request.
    if (clip) Player->Prepare();
}

void ImageVideo::Play() {
    if (!_initialized) return LogError(*this, "ImageVideo is not initialized");
    if (!Player->Clip) return;
    StopRoutine(_loopDelay);
    _playRequested = true;
    if (Player->IsPrepared()) StartPlayback();
    else Player->Prepare();
}

void ImageVideo::OnPrepared() {
    if (_playRequested && IsLive()) StartPlayback();
}

void ImageVideo::StartPlayback() {
    if (!Player->Clip || !Player->IsPrepared()) return;
    StopRoutine(_loopDelay);
    Player->Rewind();
    Player->Speed = PlaySpeed;
    Player->Play();
}

void ImageVideo::OnVideoStarted() {
    // No real frame is -1, so frame 0 is reported as a change after each start.
    _lastFrameIndex = -1;
    Viewport->Texture = &Player->Picture();
    ShowViewport(true);
    StartEvent.Invoke();
}

void ImageVideo::OnFrame() {
    if (!_initialized || !Player->IsPlaying() || Player->Frame() == _lastFrameIndex) return;
    _lastFrameIndex = Player->Frame();
    FrameChangedEvent.Invoke(_lastFrameIndex);
}

void ImageVideo::OnLoopPointReached() {
    LoopPointReachedEvent.Invoke(Player->Frame());
    // Without the request, a later Prepared event doesn't start the video again.
    if (PlaybackMode == PlaybackModes::PlayOnce) _playRequested = false;
    else if (!IsLive()) return;
    else if (PlaybackMode == PlaybackModes::Loop) StartPlayback();
    else StartRoutine(_loopDelay, PlayAfterDelay());
}

Routine ImageVideo::PlayAfterDelay() {
    if (LoopDelay > 0) co_await Seconds{LoopDelay};
    if (IsLive() && _playRequested) StartPlayback();
}

void ImageVideo::Stop() {
    _lastFrameIndex = -1;
    _playRequested = false;
    StopRoutine(_loopDelay);
    if (Player) Player->Stop();
    // Raised even if nothing was playing, so SetVideo and OnDisabled raise it too.
    StopEvent.Invoke();
}

void ImageVideo::Pause() {
    // Unlike Stop, raises no event. A later Play begins from the first frame, because
    // StartPlayback rewinds.
    _playRequested = false;
    StopRoutine(_loopDelay);
    if (Player) Player->Pause();
}

void ImageVideo::OnDisabled() {
    Stop();
    ShowViewport(false);
    DisableEvent.Invoke();
}

void ImageVideo::OnDestroyed() {
    // There is no player if TryInit never ran.
    if (!Player) return;
    Player->Prepared.RemoveAll(this);
    Player->Started.RemoveAll(this);
    Player->Ended.RemoveAll(this);
}

// ---- Events at certain frames
void ImageVideoEvent::OnCreated() {
    TargetImage->FrameChangedEvent.Add(this, &ImageVideoEvent::OnFrameChanged);
    TargetImage->LoopPointReachedEvent.Add(this, &ImageVideoEvent::OnLoopPoint);
    TargetImage->StopEvent.Add(this, &ImageVideoEvent::OnStop);
}
void ImageVideoEvent::OnFrameChanged(int64_t frame) {
    // After a loop that ended at frame 99, the first frame below 99 belongs to the next pass and
    // lets the event fire again. Until then a repeated last frame can't set it off.
    if (!Single && _needResetEvent && frame < _resetFrame) _called = _needResetEvent = false;
    if (_called) return;
    int64_t count = TargetImage->Player->FrameCount();
    // A Progress of 0.5 in 120 frames is reached at frame 60, or at the next one reported if 60 is
    // skipped.
    bool isReached = Progress > 0 ? count > 0 && float(frame) / float(count) >= Progress : frame >= Frame;
    if (!isReached) return;
    _called = true;
    Event.Invoke();
}
void ImageVideoEvent::OnLoopPoint(int64_t frame) {
    _needResetEvent = true;
    _resetFrame = frame;
}
void ImageVideoEvent::OnStop() {
    if (!Single) _called = false;
    _needResetEvent = false;
    _resetFrame = 0;
}
