/*
 * Enqueue moves a function into the call queue and OnFrame runs the queue, with a handler that
 * writes the exceptions it is given to the SDK's log.
 */
#include "sdk/core/running/MainThreadDispatcher.h"

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(MainThreadDispatcher) {}

void MainThreadDispatcher::Enqueue(std::function<void()> action) {
    _queue.Add(std::move(action));
}

void MainThreadDispatcher::OnFrame() {
    _queue.Run([](const std::exception& error) {
        Velloran::Logger().LogError("work from another thread failed: {0}", error.what());
    });
}

}  // namespace VelloranSDK::Module::Core
