/*
 * Collects calls from other threads and runs them on the thread that calls Run.
 */
#include "engine/core/threads/CallQueue.h"

#include "engine/core/WorldLoop.h"
#include "engine/core/log/Log.h"

namespace eng {

void CallQueue::Add(std::function<void()> call) {
    std::lock_guard guard(_lock);
    _calls.push_back(std::move(call));
}

bool CallQueue::Run(const std::function<void(const std::exception&)>& onFailure) {
    std::vector<std::function<void()>> due;
    {
        // The calls are taken out under the lock but run without it, so they may use Add or Clear
        // themselves. Clear no longer reaches those already taken.
        std::lock_guard guard(_lock);
        due.swap(_calls);
    }
    for (auto& call : due) try {
            call();
        } catch (const std::exception& error) {
            onFailure(error);
        }
    return !due.empty();
}

void CallQueue::Clear() {
    std::lock_guard guard(_lock);
    _calls.clear();
}

void RunOnMainThread(std::function<void()> call) {
    World::Get().FromOtherThreads.Add(std::move(call));
}

}  // namespace eng
