#include "engine/video/VideoPlayer.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/content/text/FileReading.h"
#include "engine/core/log/Log.h"
#include "engine/video/VideoClip.h"
#include "engine/video/VideoReader.h"

namespace eng {

DESCRIBE(VideoPlayer) {
    FIELDS(Clip, Speed);
    METHODS(Prepare, Play, Pause, Stop);
}

struct VideoPlayer::Film {
    struct Shown {
        int64_t Index = 0;
        bool IsLast = false;
        eng::Picture Image;
    };

    explicit Film(std::string file) : File(std::move(file)), Thread([this] { Run(); }) {}
    ~Film() {
        {
            std::lock_guard lock(Mutex);
            IsOver = true;
        }
        Changed.notify_all();
        Thread.join();
    }

    void Rewind() {
        std::lock_guard lock(Mutex);
        if (!Ready.empty() && Ready.front().Index == 0) return;  // it went on to the beginning by itself
        Ready.clear();
        ++Pass;
        Changed.notify_all();
    }

    // Until its first pictures, or its fault, are known. For runs that must be the same every time.
    void Wait() {
        std::unique_lock lock(Mutex);
        Changed.wait(lock, [this] { return !Ready.empty() || !Error.empty(); });
    }

    void Run() {
        std::string error;
        std::optional<std::string> bytes = Content::ReadFile(File);
        std::unique_ptr<VideoReader> reader;
        if (!bytes) error = "there is no such file";
        else reader = VideoReader::Open(std::move(*bytes), error);
        int pass = 0;
        {
            std::lock_guard lock(Mutex);
            Error = error;
            if (reader) {
                Rate = reader->Rate;
                Count = reader->Count;
            }
        }
        Changed.notify_all();
        // A picture is handed over when it is known whether another one follows.
        Shown next, after;
        bool hasNext = reader && reader->Next(next.Image);
        if (reader && !hasNext) Fail("it has no pictures");
        while (hasNext) {
            next.IsLast = !reader->Next(after.Image);
            after.Index = next.IsLast ? 0 : next.Index + 1;
            if (next.IsLast) {
                reader->Rewind();
                hasNext = reader->Next(after.Image);
            }
            std::unique_lock lock(Mutex);
            Changed.wait(lock, [&] { return IsOver || Pass != pass || Ready.size() < kAhead; });
            if (IsOver) return;
            if (Pass != pass) {
                pass = Pass;
                lock.unlock();
                reader->Rewind();
                next.Index = 0;
                hasNext = reader->Next(next.Image);
                continue;
            }
            Ready.push_back(std::move(next));
            Changed.notify_all();
            next = std::move(after);
        }
    }
    void Fail(const char* why) {
        std::lock_guard lock(Mutex);
        Error = why;
        Changed.notify_all();
    }

    static constexpr size_t kAhead = 3;
    const std::string File;
    std::mutex Mutex;  // for all below
    std::condition_variable Changed;
    std::deque<Shown> Ready;
    std::string Error;
    double Rate = 0;
    int64_t Count = 0;
    int Pass = 0;  // grows with each rewinding
    bool IsOver = false;
    std::thread Thread;  // last: it uses the others
};

VideoPlayer::VideoPlayer() : _picture(std::make_unique<Texture>()) {}
VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Prepare() {
    Stop();
    if (Clip) _film = std::make_unique<Film>(Clip->File);
}

void VideoPlayer::Play() {
    if (!_film) Prepare();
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
    if (!_film) return 0;
    std::lock_guard lock(_film->Mutex);
    return _film->Count;
}

void VideoPlayer::OnFrame() {
    if (!_film) return;
    if (FileReading::IsWaiting()) _film->Wait();
    std::unique_lock lock(_film->Mutex);
    if (!_film->Error.empty()) {
        std::string error = _film->Error;
        lock.unlock();
        Stop();
        return LogError(*this, "{0} can't be played: {1}", Clip->File, error);
    }
    auto& ready = _film->Ready;
    if (!_isPrepared) {
        if (ready.empty()) return;
        lock.unlock();
        _isPrepared = true;
        Prepared.Raise();
        return;
    }
    if (!_isPlaying) return;
    bool isFirst = _frame < 0;
    if (isFirst && ready.empty()) return;  // its time begins with the first picture
    if (!isFirst) _time += Time::RealDelta * Speed;
    int64_t due = int64_t(_time * _film->Rate);
    std::optional<Film::Shown> now;
    while (!_hasEnded && !ready.empty() && ready.front().Index <= due) {
        now = std::move(ready.front());
        ready.pop_front();
        _hasEnded = now->IsLast;
    }
    bool isOver = _hasEnded && !now && due > _frame;
    lock.unlock();
    _film->Changed.notify_all();
    if (now) {
        _frame = now->Index;
        _picture->SetPixels(std::move(now->Image));
        if (isFirst) Started.Raise();
    } else if (isOver) {
        _isPlaying = false;
        Ended.Raise();
    }
}

}  // namespace eng
