// A film as a texture: for a RawImage, or a surface in the world. It is silent.
#pragma once
#include "engine/assets/Texture.h"

namespace eng {

class FilmThread;
class VideoClip;

// Its own thread reads a few pictures ahead; pictures that come too late are skipped. Runs in real time.
class VideoPlayer : public Component {
    COMPONENT(VideoPlayer, Component)
public:
    Ref<VideoClip> Clip;
    float Speed = 1;
    Event<> Prepared;  // the first picture is ready
    Event<> Started;   // the first picture is shown
    Event<> Ended;     // the last picture was shown for its time; Play then restarts without a gap

    VideoPlayer();
    ~VideoPlayer() override;

    void Prepare();  // call it again for another clip; a film that can't be read is logged once
    void Play();     // prepares the film first if necessary
    void Pause() { _isPlaying = false; }
    void Stop();  // back to the beginning; it must be prepared again
    void Rewind();

    bool IsPrepared() const { return _isPrepared; }
    bool IsPlaying() const { return _isPlaying && _isPrepared; }
    int64_t Frame() const { return _frame; }  // -1 before the first
    int64_t FrameCount() const;
    Texture& Picture() { return *_picture; }

    void OnFrame() override;
    void OnDisabled() override { Stop(); }

private:
    void ShowNext();

    std::unique_ptr<FilmThread> _film;
    std::unique_ptr<Texture> _picture;
    double _time = 0;
    int64_t _frame = -1;
    bool _isPrepared = false, _isPlaying = false, _hasEnded = false;
};

}  // namespace eng
