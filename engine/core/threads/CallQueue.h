// Work that other threads hand over.
#pragma once
#include <functional>
#include <mutex>
#include <vector>

namespace eng {

class CallQueue {
public:
    void Add(std::function<void()>);  // from any thread
    // Runs the queued calls in order on the caller's thread; calls added meanwhile wait for the next Run. If
    // a call throws, `onFailure` gets the exception and the others still run. False when the queue was empty.
    bool Run(const std::function<void(const std::exception&)>& onFailure);
    void Clear();

private:
    std::mutex _lock;
    std::vector<std::function<void()>> _calls;
};

// Can be called from any thread. The call runs on the main thread, in the next frame before the per-frame
// callbacks, even during a pause. Objects may be gone by then: capture Refs, not pointers.
void RunOnMainThread(std::function<void()> call);

}  // namespace eng
