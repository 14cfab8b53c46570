// A thread that reads a film's pictures a little ahead of their time.
#pragma once
#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

#include "engine/video/VideoReader.h"

namespace eng {

class FilmThread {
public:
    struct Shown {
        int64_t Index = 0;
        bool IsLast = false;
        Picture Image;
    };

    explicit FilmThread(std::string file);
    ~FilmThread();

    void Wait();  // until the first picture is ready or the film has failed
    bool IsReady() const;
    std::string Error() const;  // why it can't be read
    double Rate() const;        // pictures a second
    int64_t Count() const;
    void Rewind();
    // The picture for this moment; earlier ones are skipped. Empty when it was taken already or is late.
    // After the last picture, the next call gives the first one again.
    std::optional<Shown> Take(int64_t index);

private:
    void Run();
    std::unique_ptr<VideoReader> Open();
    void Fail(const std::string& why);

    const std::string _file;
    mutable std::mutex _mutex;  // guards everything below
    std::condition_variable _changed;
    std::deque<Shown> _ready;
    std::string _error;
    double _rate = 0;
    int64_t _count = 0;
    int _pass = 0;  // grows with each rewinding
    bool _isOver = false;
    std::thread _thread;  // declared last: it uses the other members
};

}  // namespace eng
