#include "game/characters/animation/AnimatorSignals.h"

namespace Zemko::AnimatorSignals {

DESCRIBE(AnimatorSignalDispatcher) {
    METHODS(Dispatch);
}
DESCRIBE(AnimatorSignalStateBehaviour) {
    FIELDS(EnterTag, EnterSignal, ExitTag, ExitSignal, Markers);
}

static void Send(Animator& animator, const std::string& tag, const std::string& signal) {
    if (signal.empty()) return;
    if (auto dispatcher = animator.Obj().GetComponent<AnimatorSignalDispatcher>())
        dispatcher->Dispatch(tag, signal);
}

void AnimatorSignalStateBehaviour::OnStateEnter(Animator& animator, const AnimatorStateInfo& info, int) {
    _lastNormalizedTime = 0;
    Send(animator, EnterTag, EnterSignal);
    DispatchMarkers(animator, info.NormalizedTime);
}
void AnimatorSignalStateBehaviour::OnStateUpdate(Animator& animator, const AnimatorStateInfo& info, int) {
    DispatchMarkers(animator, info.NormalizedTime);
}
void AnimatorSignalStateBehaviour::OnStateExit(Animator& animator, const AnimatorStateInfo& info, int) {
    DispatchMarkers(animator, info.NormalizedTime);
    Send(animator, ExitTag, ExitSignal);
}

void AnimatorSignalStateBehaviour::DispatchMarkers(Animator& animator, float to) {
    float from = std::exchange(_lastNormalizedTime, to);
    if (from >= to) return;
    for (const AnimatorSignalMarker& marker : Markers)
        for (float loop = std::floor(from); loop <= std::floor(to); ++loop) {
            float at = Clamp01(marker.NormalizedTime) + loop;
            if (from < at && at <= to) Send(animator, marker.Tag, marker.Signal);
        }
}

}  // namespace Zemko::AnimatorSignals
