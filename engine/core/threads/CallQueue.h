// Work that other threads hand over.
#pragma once
#include <functional>
#include <mutex>
#include <vector>

namespace eng {

class CallQueue {
public:
    void Add(std::function<void()>);  // from any thread
    // Runs what is there, in its order, on the caller's thread; what comes meanwhile waits for the next time.
    // What a call throws is given to `onFailure`, and the others run. False when there was nothing.
    bool Run(const std::function<void(const std::exception&)>& onFailure);
    void Clear();

private:
    std::mutex _lock;
    std::vector<std::function<void()>> _calls;
};

// From any thread: the call runs on the main one, in the next frame before the per-frame callbacks, also in a
// pause. It finds the game as it is then: capture Refs, not pointers.
void RunOnMainThread(std::function<void()> call);

}  // namespace eng
