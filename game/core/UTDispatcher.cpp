#include "game/core/UTDispatcher.h"

#include <atomic>
#include <deque>
#include <mutex>

DESCRIBE(UTDispatcher) {
    FIELDS(DontDestroy);
}

namespace {
std::mutex gMutex;
std::deque<std::function<void()>> gQueue;
std::atomic<bool> gExists;  // what other threads may ask

std::function<void()> TakeNext() {
    std::lock_guard lock(gMutex);
    if (gQueue.empty()) return {};
    auto next = std::move(gQueue.front());
    gQueue.pop_front();
    return next;
}
}  // namespace

bool UTDispatcher::Exists() {
    return gExists;
}

void UTDispatcher::Enqueue(std::function<void()> action) {
    if (!Exists()) throw std::runtime_error("UTDispatcher not found");
    std::lock_guard lock(gMutex);
    gQueue.push_back(std::move(action));
}

void UTDispatcher::Enqueue(Routine routine) {
    auto held = std::make_shared<Routine>(std::move(routine));
    Enqueue([held] {
        if (_instance) _instance->StartRoutine(std::move(*held));
    });
}

void UTDispatcher::OnCreated() {
    if (_instance) return;  // it helps to empty the queue, no more
    _instance = this;
    gExists = true;
    if (DontDestroy) Obj().Persistent = true;
}

void UTDispatcher::OnFrame() {
    while (auto action = TakeNext()) {
        try {
            action();
        } catch (const std::exception& error) {
            LogInfo("{0}: {1}", this, error.what());
        }
    }
}

void UTDispatcher::OnDestroyed() {
    if (_instance != this) return;
    _instance = nullptr;
    gExists = false;
}
