/*
 * Keeps a short queue of decoded pictures between a reading thread and the player. Run opens the
 * film, publishes its rate and count, then decodes and waits for room in the queue; Take removes
 * pictures and wakes it. The reader belongs to the thread alone, so the player asks for a rewind
 * by raising _pass. After the last picture the thread goes straight on to the first one.
 */
#include "engine/video/FilmThread.h"

#include "engine/content/Content.h"

namespace eng {

FilmThread::FilmThread(std::string file) : _file(std::move(file)), _thread([this] { Run(); }) {}

FilmThread::~FilmThread() {
    {
        // Set under the lock, so that the thread can't miss it between its test and its sleep. The
        // join lasts until the decoding under way is done.
        std::lock_guard lock(_mutex);
        _isOver = true;
    }
    _changed.notify_all();
    _thread.join();
}

// ---- The player's side
void FilmThread::Wait() {
    std::unique_lock lock(_mutex);
    // A failure must end the wait too, since no picture would ever come.
    _changed.wait(lock, [this] { return !_ready.empty() || !_error.empty(); });
}
bool FilmThread::IsReady() const {
    std::lock_guard lock(_mutex);
    return !_ready.empty();
}
std::string FilmThread::Error() const {
    std::lock_guard lock(_mutex);
    return _error;
}
double FilmThread::Rate() const {
    std::lock_guard lock(_mutex);
    return _rate;
}
int64_t FilmThread::Count() const {
    std::lock_guard lock(_mutex);
    return _count;
}

void FilmThread::Rewind() {
    std::lock_guard lock(_mutex);
    if (!_ready.empty() && _ready.front().Index == 0) return;  // it is back at the beginning already
    _ready.clear();
    // Clearing the queue isn't enough: the thread also holds decoded pictures, and the new number
    // tells it to drop them.
    ++_pass;
    _changed.notify_all();
}

std::optional<FilmThread::Shown> FilmThread::Take(int64_t index) {
    std::lock_guard lock(_mutex);
    std::optional<Shown> taken;
    // With 3, 4 and 5 waiting, Take(4) drops 3, returns 4 and leaves 5. It stops at the last
    // picture because the next one has index 0 and would count as due as well.
    while (!_ready.empty() && _ready.front().Index <= index && !(taken && taken->IsLast)) {
        taken = std::move(_ready.front());
        _ready.pop_front();
    }
    _changed.notify_all();
    return taken;
}

// ---- The thread's side
void FilmThread::Fail(const std::string& why) {
    std::lock_guard lock(_mutex);
    _error = why;
    _changed.notify_all();
}

std::unique_ptr<VideoReader> FilmThread::Open() {
    std::optional<std::string> bytes = Content::ReadFile(_file);
    std::string error = "there is no such file";
    auto reader = bytes ? VideoReader::Open(std::move(*bytes), error) : nullptr;
    if (!reader) Fail(error);
    return reader;
}

void FilmThread::Run() {
    constexpr size_t kAhead = 3;
    std::unique_ptr<VideoReader> reader = Open();
    if (!reader) return;
    {
        std::lock_guard lock(_mutex);
        _rate = reader->Rate;
        _count = reader->Count;
    }
    Shown next, after;
    bool hasNext = reader->Next(next.Image);
    if (!hasNext) Fail("it has no pictures");
    for (int pass = 0; hasNext;) {
        // A picture is handed over when it is known whether another one follows.
        next.IsLast = !reader->Next(after.Image);
        after.Index = next.IsLast ? 0 : next.Index + 1;
        if (next.IsLast) {
            // Reads the beginning ahead at once, so that a restart finds it waiting.
            reader->Rewind();
            hasNext = reader->Next(after.Image);
        }
        // Decoding happens outside the lock; only the handover holds it, so the player isn't kept
        // waiting by a slow picture.
        std::unique_lock lock(_mutex);
        _changed.wait(lock, [&] { return _isOver || _pass != pass || _ready.size() < kAhead; });
        if (_isOver) return;
        if (_pass == pass) {
            _ready.push_back(std::move(next));
            _changed.notify_all();
            next = std::exchange(after, {});
        } else {
            // The player has rewound: both pictures in hand are stale. Another rewind during the
            // decoding below changes _pass again and is noticed in the next round.
            pass = _pass;
            lock.unlock();
            reader->Rewind();
            next.Index = 0;
            hasNext = reader->Next(next.Image);
        }
    }
}

}  // namespace eng
