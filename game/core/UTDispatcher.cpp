/*
 * Work from any thread goes into one shared queue, and OnFrame empties it on the main thread. The
 * first dispatcher to be created registers itself as the current one and sets the flag that
 * Enqueue checks, so a call before that throws instead of waiting.
 */
#include "game/core/UTDispatcher.h"

#include <atomic>

#include "engine/core/threads/CallQueue.h"
#include "game/core/Order.h"
#include "game/core/Services.h"

DESCRIBE(UTDispatcher) {
    FIELDS(DontDestroy);
    ORDER(Order::OtherThreads);
}

static CallQueue gQueue;
static std::atomic<bool> gExists;  // readable from other threads

bool UTDispatcher::Exists() {
    return gExists;
}

void UTDispatcher::Enqueue(std::function<void()> action) {
    if (!Exists()) throw std::runtime_error("UTDispatcher not found");
    gQueue.Add(std::move(action));
}

void UTDispatcher::Enqueue(Routine routine) {
    // std::function needs a callable that can be copied, so the routine sits behind a shared
    // pointer and is moved out when the call runs.
    auto held = std::make_shared<Routine>(std::move(routine));
    Enqueue([held] {
        if (The<UTDispatcher>) The<UTDispatcher>->StartRoutine(std::move(*held));
    });
}

void UTDispatcher::OnCreated() {
    if (The<UTDispatcher>) return;  // a second dispatcher only helps to empty the queue
    The<UTDispatcher> = this;
    gExists = true;
    if (DontDestroy) Obj().Persistent = true;
}

void UTDispatcher::OnFrame() {
    auto note = [this](const std::exception& error) { LogInfo("{0}: {1}", this, error.what()); };
    while (gQueue.Run(note)) {}  // also runs calls that these calls add
}

void UTDispatcher::OnDestroyed() {
    // Only the registered dispatcher clears the state; the end of a second one changes nothing.
    if (The<UTDispatcher> != this) return;
    The<UTDispatcher> = nullptr;
    gExists = false;
}
