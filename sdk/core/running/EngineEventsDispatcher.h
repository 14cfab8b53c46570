// Tells SDK services that are not components when the program is paused or loses the focus.
#pragma once
#include "engine/core/Component.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

// Turns the component's pause, focus and destroy callbacks into events. The interface owns the
// events and the last known state, and the component updates both, so a service that subscribes
// late can still ask for the current state.
class IEngineEventsDispatcher {
    BINDABLE(IEngineEventsDispatcher)
public:
    virtual ~IEngineEventsDispatcher() = default;
    eng::Event<bool> OnFocus, OnPause;
    eng::Event<> OnDispatcherDestroy;
    bool IsPaused() const { return _isPaused; }
    bool IsFocused() const { return _isFocused; }

protected:
    // Until the first callback the program counts as focused and not paused.
    bool _isPaused = false, _isFocused = true;
};

class EngineEventsDispatcher final : public eng::Component, public IEngineEventsDispatcher {
    COMPONENT(EngineEventsDispatcher, eng::Component)
public:
    // The flag is assigned while the argument is made, so IsPaused() already agrees with the event
    // when subscribers run.
    void OnPaused(bool paused) override { OnPause.Raise(_isPaused = paused); }
    void OnFocused(bool focused) override { OnFocus.Raise(_isFocused = focused); }
    void OnDestroyed() override {
        // Raised before the clearing, which would otherwise leave no subscriber to tell.
        OnDispatcherDestroy.Raise();
        OnFocus.Clear();
        OnPause.Clear();
        OnDispatcherDestroy.Clear();
    }
};

}  // namespace VelloranSDK::Module::Core
