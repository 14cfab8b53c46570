/*
 * Runs work on one background thread, piece by piece in the order it was added. The thread sleeps
 * until there is work or End is called. Everything goes through one queue, which is created, with
 * its thread, at the first use.
 */
#include "engine/core/threads/Worker.h"

#include <sys/resource.h>
#include <unistd.h>

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace eng {
namespace {

class Queue {
public:
    Queue() : _thread([this] { Run(); }) {}
    ~Queue() { End(); }
    void End() {
        {
            std::lock_guard lock(_mutex);
            _ends = true;
        }
        _changed.notify_one();
        // The destructor calls End again; by then there may be nothing left to join.
        if (_thread.joinable()) _thread.join();
    }

    void Add(std::function<void()> work) {
        {
            std::lock_guard lock(_mutex);
            _waiting.push_back(std::move(work));
        }
        _changed.notify_one();
    }

private:
    void Run() {
        constexpr int kBehindTheGame = 5;
        setpriority(PRIO_PROCESS, id_t(gettid()), kBehindTheGame);  // only this thread's priority
        for (;;) {
            std::unique_lock lock(_mutex);
            _changed.wait(lock, [this] { return _ends || !_waiting.empty(); });
            // Asked before the queue is looked at, so waiting work is dropped. Work already begun
            // is finished, because End joins the thread.
            if (_ends) return;
            auto work = std::move(_waiting.front());
            _waiting.pop_front();
            // Without the lock during the work, other threads can add more meanwhile.
            lock.unlock();
            work();
        }
    }

    std::mutex _mutex;
    std::condition_variable _changed;
    std::deque<std::function<void()>> _waiting;
    bool _ends = false;
    std::thread _thread;  // declared last: the thread uses the other members
};

Queue& TheQueue() {
    static Queue queue;
    return queue;
}

}  // namespace

void Worker::Add(std::function<void()> work) {
    TheQueue().Add(std::move(work));
}
void Worker::End() {
    TheQueue().End();
}

}  // namespace eng
