// Signals that an animator's states send: when they begin, when they end, and at marks in between.
#pragma once
#include "engine/animation/Animator.h"

namespace Zemko::AnimatorSignals {

struct AnimatorSignal {
    std::string Tag, Signal;

    bool Is(const std::string& tag, const std::string& signal) const {
        return Tag == tag && Signal == signal;
    }
    bool Is(const std::string& signal) const { return Signal == signal; }
};

struct AnimatorSignalMarker {
    std::string Tag, Signal;
    float NormalizedTime = 0;  // 0 to 1 within the state; sent once per loop
};
RECORD(AnimatorSignalMarker, Tag, Signal, NormalizedTime)

class AnimatorSignalDispatcher : public Component {
    COMPONENT(AnimatorSignalDispatcher, Component)
public:
    Event<AnimatorSignal> SignalEvent;

    void Dispatch(const std::string& tag, const std::string& signal) {
        if (!signal.empty()) SignalEvent.Raise({tag, signal});
    }
};

// "on AnimatorSignalStateBehaviour EnterSignal=..." in the animator's text.
class AnimatorSignalStateBehaviour final : public StateBehaviour {
    COMPONENT(AnimatorSignalStateBehaviour, StateBehaviour)
public:
    std::string EnterTag, EnterSignal, ExitTag, ExitSignal;
    std::vector<AnimatorSignalMarker> Markers;

    void OnStateEnter(Animator&, const AnimatorStateInfo&, int layer) override;
    void OnStateUpdate(Animator&, const AnimatorStateInfo&, int layer) override;
    void OnStateExit(Animator&, const AnimatorStateInfo&, int layer) override;

private:
    void DispatchMarkers(Animator&, float to);

    float _lastNormalizedTime = 0;
};

}  // namespace Zemko::AnimatorSignals
