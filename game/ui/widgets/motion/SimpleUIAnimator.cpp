#include "game/ui/widgets/motion/SimpleUIAnimator.h"

DESCRIBE(SimpleUIAnimator) {
    FIELDS(AnimTime, StartWithAnim, StartOnEnable, StartDelay, HideOnDisable, DisableTargetOnHide, Pos, Rot,
           Scale, Alpha, pos_start, pos_end, rot_start, rot_end, scale_start, scale_end, alpha_start,
           alpha_end, pos_curve, rot_curve, scale_curve, LinkedAnimators, OnStartShow, OnEndShow, OnStartHide,
           OnEndHide, _Target);
    NEEDS(_Target);
    METHODS((Show), (Show, float), Hide);
}

using State = SimpleUIAnimator::AnimationState;

void SimpleUIAnimator::Init() {
    if (std::exchange(_isInited, true)) return;
    _CanvGroup = Obj().GetComponent<CanvasGroup>();
    AnimValue = 0;
    Apply();
}
void SimpleUIAnimator::OnStarted() {
    Init();
    if (StartWithAnim) ShowFromNothing();
}
void SimpleUIAnimator::OnEnabled() {
    Init();
    if (StartOnEnable) ShowFromNothing();
}
void SimpleUIAnimator::OnDisabled() {
    if (!HideOnDisable) {  // a running animation jumps to its end
        if (_state == State::Showing) SetAtOnce(State::Showed);
        if (_state == State::Hiding) SetAtOnce(State::Hidden);
        return;
    }
    _state = State::Hidden;
    AnimValue = 0;
    Apply();
}
void SimpleUIAnimator::ShowFromNothing() {
    _state = State::Hidden;  // even if it was switched off while it was shown
    AnimValue = 0;
    Apply();
    Show(StartDelay);
}

void SimpleUIAnimator::Apply() {
    SceneObject& target = _Target->Obj();
    if (Pos) _Target->Position = Lerp(pos_start, pos_end, Clamp01(pos_curve.At(AnimValue)));
    if (Rot) target.SetLocalRotation(Nlerp(rot_start, rot_end, Clamp01(rot_curve.At(AnimValue))));
    if (Scale) target.SetLocalScale(Lerp(scale_start, scale_end, Clamp01(scale_curve.At(AnimValue))));
    if (!_CanvGroup || !Alpha) return;
    _CanvGroup->Alpha = Lerp(alpha_start, alpha_end, Clamp01(AnimValue));
    _CanvGroup->BlocksRays = Showed();
}

void SimpleUIAnimator::Show(float delay) {
    Init();
    if (Showed()) return;
    _Target->Obj().SetActive(true);
    StopAllRoutines();
    _state = State::Showing;
    for (const Ref<SimpleUIAnimator>& other : LinkedAnimators)
        if (other && other != this) other->Show(delay);
    if (IsLive()) StartRoutine(ShowRoutine(delay));
    else SetAtOnce(State::Showed);
}
void SimpleUIAnimator::Hide() {
    Init();
    if (!Showed()) return;
    StopAllRoutines();
    _state = State::Hiding;
    for (const Ref<SimpleUIAnimator>& other : LinkedAnimators)
        if (other && other != this) other->Hide();
    if (!_Target->Obj().ActiveSelf()) _state = State::Hidden;
    else if (IsLive()) StartRoutine(HideRoutine());
    else SetAtOnce(State::Hidden);
}

// Jumps to the end, because nothing can move on a page that is switched off.
void SimpleUIAnimator::SetAtOnce(AnimationState state) {
    _state = state;
    AnimValue = state == State::Showed;
    Apply();
    if (state == State::Hidden && DisableTargetOnHide) _Target->Obj().SetActive(false);
}

Routine SimpleUIAnimator::ShowRoutine(float delay) {
    if (delay > 0) co_await RealSeconds{delay};
    OnStartShow.Invoke();
    for (Apply(); AnimValue < 1; Apply()) {
        AnimValue = MoveToward(AnimValue, 1, AnimTime > 0 ? Time::RealDelta / AnimTime : 1);
        co_await NextFrame{};
    }
    _state = State::Showed;
    Apply();
    OnEndShow.Invoke();
}
Routine SimpleUIAnimator::HideRoutine() {
    OnStartHide.Invoke();
    for (Apply(); AnimValue > 0; Apply()) {
        AnimValue = MoveToward(AnimValue, 0, AnimTime > 0 ? Time::RealDelta / AnimTime : 1);
        co_await NextFrame{};
    }
    _state = State::Hidden;
    Apply();
    OnEndHide.Invoke();
    if (DisableTargetOnHide) _Target->Obj().SetActive(false);
}
