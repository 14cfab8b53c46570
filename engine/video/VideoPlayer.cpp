/*
 * Shows a film in a texture, one step per OnFrame. Prepare starts a FilmThread; once that has a
 * picture, ShowNext turns the time played into a picture index and takes the picture due. Stop
 * drops the film and with it the thread. A _frame of -1 means that nothing is shown yet and holds
 * the clock at zero.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/content/text/FileReading.h"
#include "engine/core/log/Log.h"
#include "engine/video/FilmThread.h"
#include "engine/video/VideoClip.h"

namespace eng {

DESCRIBE(VideoPlayer) {
    FIELDS(Clip, Speed);
    METHODS(Prepare, Play, Pause, Stop);
}

VideoPlayer::VideoPlayer() : _picture(std::make_unique<Texture>()) {}
VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Prepare() {
    Stop();
    if (Clip) _film = std::make_unique<FilmThread>(Clip->File);
}

void VideoPlayer::Play() {
    if (!_film) Prepare();
    // Only the clock goes back: the film's thread has already gone on to the first picture by
    // itself.
    if (_hasEnded) {
        _time = 0;
        _frame = -1;
        _hasEnded = false;
    }
    _isPlaying = true;
}

void VideoPlayer::Stop() {
    _film.reset();
    _isPrepared = _isPlaying = _hasEnded = false;
    _time = 0;
    _frame = -1;
}

void VideoPlayer::Rewind() {
    if (_film) _film->Rewind();
    _time = 0;
    _frame = -1;
    _hasEnded = false;
}

int64_t VideoPlayer::FrameCount() const {
    return _film ? _film->Count() : 0;
}

void VideoPlayer::OnFrame() {
    if (!_film) return;
    if (FileReading::IsWaiting()) _film->Wait();
    if (std::string error = _film->Error(); !error.empty()) {
        // Without a film the next frame returns early, so the error is logged once.
        Stop();
        return LogError(*this, "{0} can't be played: {1}", Clip->File, error);
    }
    if (_isPrepared) {
        if (_isPlaying) ShowNext();
    } else if (_film->IsReady()) {
        _isPrepared = true;
        Prepared.Raise();
    }
}

void VideoPlayer::ShowNext() {
    bool isFirst = _frame < 0;
    if (isFirst && !_film->IsReady()) return;  // its time begins with the first picture
    if (!isFirst) _time += Time::RealDelta * Speed;
    int64_t due = int64_t(_time * _film->Rate());
    if (_hasEnded) {
        // At 25 pictures a second, picture 49 is due from 1.96 s and ends at 2 s, when `due`
        // becomes 50.
        if (due <= _frame) return;  // the last picture also gets its full time
        // Cleared before the event, so that a listener may call Play.
        _isPlaying = false;
        Ended.Raise();
    } else if (auto shown = _film->Take(due)) {
        _frame = shown->Index;
        _hasEnded = shown->IsLast;
        _picture->SetPixels(std::move(shown->Image));
        if (isFirst) Started.Raise();
    }
}

}  // namespace eng
