// Runs work from other threads on the main thread.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/threads/CallQueue.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

class IMainThreadDispatcher {
    BINDABLE(IMainThreadDispatcher)
public:
    virtual ~IMainThreadDispatcher() = default;
    virtual void Enqueue(std::function<void()>) = 0;  // from any thread; runs in the next frame
};

class MainThreadDispatcher final : public eng::Component, public IMainThreadDispatcher {
    COMPONENT(MainThreadDispatcher, eng::Component)
public:
    void Enqueue(std::function<void()>) override;
    void OnFrame() override;

private:
    eng::CallQueue _queue;
};

}  // namespace VelloranSDK::Module::Core
