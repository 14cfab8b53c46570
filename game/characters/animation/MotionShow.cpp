#include "game/characters/animation/MotionShow.h"

DESCRIBE(MotionShow) {
    FIELDS(Animator, State, Layer, Parameters, Pause);
}

void MotionShow::OnStarted() {
    if (!Animator) Animator = Obj().GetComponent<eng::Animator>();
    if (!Animator) return LogError(*this, "there is no animator");
    for (const std::string& parameter : Parameters) {
        size_t equals = parameter.find('=');
        float value = equals == parameter.npos ? 1 : std::strtof(&parameter[equals + 1], nullptr);
        Animator->SetFloat(parameter.substr(0, equals), value);
    }
    if (State.empty()) return;
    if (!Play()) return LogError(*this, "there is no state {0}", State);
    StartRoutine(Repeat());
}

bool MotionShow::Play() {
    return Animator->CrossFade(State, 0.15f, Layer.empty() ? -1 : Animator->Layer(Layer));
}

Routine MotionShow::Repeat() {
    while (Animator) {
        int layer = std::max(Layer.empty() ? 0 : Animator->Layer(Layer), 0);
        AnimatorStateInfo info =
            Animator->InTransition(layer) ? Animator->Next(layer) : Animator->Current(layer);
        bool isOver = !info.Is(AnimatorHash(State)) || info.NormalizedTime >= 1;
        if (isOver && !info.Loops) {
            co_await Seconds{Pause};
            if (Animator) Play();
        }
        co_await NextFrame{};
    }
}
