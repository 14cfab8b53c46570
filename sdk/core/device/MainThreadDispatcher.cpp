/*
 * Runs work queued by other threads during the frame, in the order it was queued.
 */
#include "sdk/core/device/MainThreadDispatcher.h"

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(MainThreadDispatcher) {}

void MainThreadDispatcher::Enqueue(std::function<void()> action) {
    std::lock_guard guard(_lock);
    _queue.push_back(std::move(action));
}

void MainThreadDispatcher::OnFrame() {
    std::vector<std::function<void()>> due;
    {
        std::lock_guard guard(_lock);
        // Taking the whole queue keeps the lock short. Actions run without it, so one may call
        // Enqueue, and its work waits for the next frame.
        due.swap(_queue);
    }
    // The try is inside the loop, so one failed action does not stop those after it.
    for (auto& action : due) try {
            action();
        } catch (const std::exception& error) {
            Velloran::Logger().LogError(Format("work from another thread failed: {0}", error.what()));
        }
}

}  // namespace VelloranSDK::Module::Core
