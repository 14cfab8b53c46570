#include "game/ui/widgets/progress/SuccessfulActionView.h"

#include "game/ambient/sound/GlobalAudio.h"

DESCRIBE(SuccessfulActionView) {
    FIELDS(MarkView, Frame, _canvasGroup, ShowOnEnable, AutoHide, ShowTime, MarkTime, StayDelay, HideTime,
           NotificationClip, StartEvent, EndEvent);
    NEEDS(MarkView, Frame, _canvasGroup);
    METHODS(Show, RestartShow, Hide, HideImmediate);
}

void SuccessfulActionView::OnCreated() {
    _markFrameSize = Frame->Size().x;
    _isInitialized = true;
    Reset();
}

void SuccessfulActionView::Reset() {
    if (_isInitialized) Frame->SetSize(0, 0);
    MarkView->Fill = 0;
    _canvasGroup->Alpha = 0;
}

// ---- Showing and hiding
void SuccessfulActionView::Show() {
    if (Obj().ActiveSelf() && EnabledSelf()) return RestartShow();
    _showAfterEnable = true;
    SetEnabled(true);
    Obj().SetActive(true);
}
void SuccessfulActionView::RestartShow() {
    StopRoutine(_view);
    Reset();
    _state = State::Showing;
    StartRoutine(_view, ShowAll());
    StartEvent.Invoke();
}
void SuccessfulActionView::Hide() {
    _showAfterEnable = false;
    if (!Obj().Active() || _state == State::Hidden) return HideImmediate();
    _state = State::Hiding;
    StartRoutine(_view, HideAll());
}
void SuccessfulActionView::HideImmediate() {
    _showAfterEnable = false;
    StopRoutine(_view);
    Reset();
    _state = State::Hidden;
    SwitchOff();
}
void SuccessfulActionView::SwitchOff() {
    if (Obj().ActiveSelf()) Obj().SetActive(false);
}

void SuccessfulActionView::OnEnabled() {
    StopRoutine(_view);
    Reset();
    _state = State::Hidden;
    if (std::exchange(_showAfterEnable, false) || ShowOnEnable) RestartShow();
}
void SuccessfulActionView::OnDisabled() {
    StopRoutine(_view);
    if (MarkView && Frame && _canvasGroup) Reset();
    _state = State::Hidden;
    _showAfterEnable = false;
    if (Obj().ActiveSelf() && !Obj().Active()) Obj().SetActive(false);  // a parent was hidden
}

// ---- The animation
Routine SuccessfulActionView::ShowAll() {
    GlobalAudio::PlayUI(NotificationClip);
    co_await MoveFrame(1, ShowTime);
    co_await MoveMark(1, MarkTime);
    _state = State::Visible;
    if (!AutoHide) co_return;
    if (StayDelay > 0) co_await Seconds{StayDelay};
    co_await HideAll();
}
Routine SuccessfulActionView::HideAll() {
    _state = State::Hiding;
    co_await MoveMark(0, MarkTime);
    co_await MoveFrame(0, HideTime);
    Reset();
    _state = State::Hidden;
    EndEvent.Invoke();
    SwitchOff();
}

Routine SuccessfulActionView::MoveFrame(float target, float duration) {
    float start = Opening();
    for (float elapsed = 0; elapsed < duration;) {
        elapsed += Time::Delta;
        SetOpening(Lerp(start, target, Progress(elapsed, duration)));
        co_await NextFrame{};
    }
    SetOpening(target);
}
Routine SuccessfulActionView::MoveMark(float target, float duration) {
    float start = MarkView->Fill;
    for (float elapsed = 0; elapsed < duration;) {
        elapsed += Time::Delta;
        MarkView->Fill = Lerp(start, target, Progress(elapsed, duration));
        co_await NextFrame{};
    }
    MarkView->Fill = target;
}

float SuccessfulActionView::Opening() const {
    float width = _markFrameSize > 0 ? Frame->Size().x / _markFrameSize : 0;
    return Clamp01(std::max(_canvasGroup->Alpha, width));
}
void SuccessfulActionView::SetOpening(float part) {
    Frame->SetSize(0, Clamp01(part) * _markFrameSize);
    _canvasGroup->Alpha = Clamp01(part);
}
