/*
 * Show and Hide set the state flags and start one routine that moves the target's alpha to 1 or 0
 * and then raises the matching end event. Force sets the end state without a routine. Activating
 * or deactivating the object can call OnCreated, OnEnabled or OnDisabled in the middle of these
 * methods, and those write the same alpha and flags, so the order of the steps matters.
 */
#include "game/core/components/CanvasGroupFader.h"

DESCRIBE(CanvasGroupFader) {
    FIELDS(Target, FadeTime, InteractiveControl, ObjectActiveControl, UseInitShowedState, InitShowedState,
           ShowOnAwake, ShowOnEnable, InvokeWhenNotActive, ShowEndEvent, HideEndEvent);
    NEEDS(Target);
    METHODS((Show), (Hide), ShowForce, HideForce, SetAlpha);
}

void CanvasGroupFader::SetAlpha(float value) {
    if (!Target) return;
    Target->Alpha = value;
    // Compared exactly, so the group stays closed to input for as long as a fade is under way.
    if (InteractiveControl) Target->Interactable = value == 1;
}

// ---- Fading
void CanvasGroupFader::ShowAction(float time, float delay, bool activeControl) {
    IsShowed = _isShowingState = true;
    if (!Obj().Active() && !activeControl) {
        SetAlpha(1);
        if (InvokeWhenNotActive) ShowEndEvent.Invoke();
        return;
    }
    if (activeControl) Obj().SetActive(true);  // first, because it may apply the initial state
    // Set again, because the activation may have run OnCreated, which can set it to false.
    IsShowed = true;
    if (!Obj().Active()) return SetAlpha(1);  // a parent is inactive, so nobody would see the fade
    SetAlpha(0);
    _hasFaded = true;
    StartRoutine(_fade, Fade(true, time, delay, activeControl));
}

void CanvasGroupFader::HideAction(float time, float delay, bool activeControl) {
    IsShowed = _isShowingState = false;
    // There is nothing to fade on an inactive object, so it takes the end state at once.
    if (!Obj().Active()) {
        SetAlpha(0);
        if (InvokeWhenNotActive) HideEndEvent.Invoke();
        return;
    }
    StopRoutine(_fade);
    SetAlpha(1);
    _hasFaded = true;
    StartRoutine(_fade, Fade(false, time, delay, activeControl));
}

Routine CanvasGroupFader::Fade(bool in, float time, float delay, bool activeControl) {
    co_await RealSeconds{delay};
    // A time of 0.25 gives a speed of 4 per second, so a frame of 0.02 seconds moves alpha by
    // 0.08. The lower limit avoids a division by zero.
    float end = in ? 1 : 0, speed = 1 / std::max(time, 0.001f);
    while (Target && Target->Alpha != end) {
        SetAlpha(MoveToward(Target->Alpha, end, speed * Time::RealDelta));
        co_await NextFrame{};
    }
    if (in) ShowEndEvent.Invoke();
    else HideEndEvent.Invoke();
    // Comes last: if the target is on this object, deactivating it leads to OnDisabled, which
    // stops this routine.
    if (activeControl && !in && Target) Target->Obj().SetActive(false);
}

// ---- Without fading
void CanvasGroupFader::Force(bool shown) {
    if (ObjectActiveControl) Obj().SetActive(shown);  // first, because it may apply the initial state
    StopRoutine(_fade);
    // Must follow SetActive, since OnDisabled may just have set alpha to the end of the previous
    // fade.
    SetAlpha(shown ? 1 : 0);
    IsShowed = _isShowingState = shown;
    if (shown) ShowEndEvent.Invoke();
    else HideEndEvent.Invoke();
}

// ---- Life
void CanvasGroupFader::OnCreated() {
    if (UseInitShowedState) {
        // Starts hidden if one of the two options is going to show it anyway.
        IsShowed = InitShowedState && !ShowOnAwake && !ShowOnEnable;
        SetAlpha(IsShowed ? 1 : 0);
    }
    if (ShowOnAwake && !ShowOnEnable) Show();  // otherwise OnEnabled shows it
}
void CanvasGroupFader::OnEnabled() {
    if (ShowOnEnable) Show();
}
// An interrupted fade jumps to its end.
void CanvasGroupFader::OnDisabled() {
    // Before the first fade, alpha keeps the value that it was given.
    if (!_hasFaded) return;
    StopRoutine(_fade);
    SetAlpha(_isShowingState ? 1 : 0);
    IsShowed = _isShowingState;
}
