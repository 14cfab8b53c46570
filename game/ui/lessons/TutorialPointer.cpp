/*
 * Keeps a hand over a control, darkens the screen around a target and reports presses on the hand.
 * ShowPointer and ShowCutout store their targets; from then on each late frame moves hand and
 * darkness there and tests whether the control under the hand can be reached, which also decides
 * whether the darkness is seen. A press goes through HandlePointerClick to the callback and to
 * WaitForPointerClick. Lessons can share one hand, so the stored target tells whose press it is.
 */
#include "game/ui/lessons/TutorialPointer.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Ui.h"
#include "engine/ui/input/KeyFinger.h"

DESCRIBE(TutorialPointer) {
    FIELDS(GetButton, Finger);
    NEEDS(GetButton);
    METHODS(Ready, Wait);
}
DESCRIBE(TutorialBasedPointer) {
    FIELDS(Pointer, CutoutFrame, CutoutFrameFadeTime);
}

void TutorialPointer::OnCreated() {
    // OnLateFrame overwrites the finger's position, so it starts from this first one; from the
    // current one the finger would be turned again every frame.
    if (Finger) _fingerPlace = Finger->Position;
}
void TutorialPointer::OnLateFrame() {
    if (!Finger) return;
    auto control = Obj().GetComponent<UiRect>();
    Vec2 where = control->ScreenPosition(), size = control->Size();
    bool isLow = where.y < 0.2f * Ui::Screen.y;
    bool isRight = where.x > 0.5f * Ui::Screen.x;
    float angle = !isLow ? 0 : isRight ? -90 : 180;
    // The place turned by -90 degrees, then shifted so that the gap to the control stays the same.
    // With a control of 200 x 100 and a finger at (0, -80) from its centre, 30 below the edge, x
    // is -80 + (100 - 200) / 2 = -130: 30 left of the edge.
    Vec2 fromLeft{_fingerPlace.y + (size.y - size.x) / 2, -_fingerPlace.x};
    Finger->Position = !isLow ? _fingerPlace : isRight ? fromLeft : _fingerPlace * -1;
    Finger->Obj().SetLocalRotation(AxisAngle({0, 0, 1}, angle));
}

// ---- Setup
void TutorialBasedPointer::OnCreated() {
    if (CutoutFrame) _cutoutGraphic = CutoutFrame->Obj().GetComponent<Image>();
    if (Pointer) Pointer->GetButton->Click.Add(this, &TutorialBasedPointer::HandlePointerClick);
}
void TutorialBasedPointer::OnDisabled() {
    HidePointer();
    HideCutout();
}

// ---- The hand
void TutorialBasedPointer::ShowPointer(Ref<UiRect> target, std::function<void()> onClick) {
    _pointerTarget = target;
    _clicked = _isChosen = false;
    _onClick = std::move(onClick);
    TakeKeys(target->Obj());
    Pointer->Obj().SetActive(true);
    Pointer->Ready();
    TrackPointer();
}
void TutorialBasedPointer::HidePointer() {
    _onClick = nullptr;
    _pointerTarget = nullptr;
    _clicked = false;
    if (!Pointer) return;
    Pointer->Wait();
    Pointer->Obj().SetActive(false);
}
// Clears the state before calling `onClick`, which may already show the pointer for the next step.
void TutorialBasedPointer::HandlePointerClick() {
    if (!_pointerTarget) return;  // the press belongs to another lesson that uses the same hand
    auto onClick = std::exchange(_onClick, nullptr);
    HidePointer();
    // Set after HidePointer, which clears it. If onClick shows the pointer again, ShowPointer
    // clears it too, and WaitForPointerClick goes on waiting for the next press.
    _clicked = true;
    if (onClick) onClick();
}
Routine TutorialBasedPointer::WaitForPointerClick() {
    while (!_clicked) co_await NextFrame{};
    _clicked = false;
}
void TutorialBasedPointer::TakeKeys(const SceneObject& target) {
    auto own = Pointer->Obj().GetComponent<KeyFinger>();
    auto covered = target.GetComponent<KeyFinger>();
    // The list is emptied for a control without keys, or those of the former control would still
    // press the hand.
    if (own) own->Keys = covered ? covered->Keys : std::vector<std::string>{};
}

void TutorialBasedPointer::OnLateFrame() {
    TrackPointer();
    FadeCutout();
}
void TutorialBasedPointer::TrackPointer() {
    _isReachable = true;
    if (!_pointerTarget || !Pointer->Obj().ActiveSelf()) return;
    auto group = Pointer->Obj().GetComponent<CanvasGroup>();
    // The hand lies over the control, so it must let rays through during the test, or it would be
    // found instead.
    if (group) group->BlocksRays = false;
    _isReachable = Pointers::CanReach(_pointerTarget->Obj());
    if (group) {
        group->BlocksRays = _isReachable;
        // Hidden by alpha, not by SetActive: an inactive hand is skipped above and would never
        // find out that its control is back.
        group->Alpha = _isReachable;
    }
    auto hand = Pointer->Obj().GetComponent<UiRect>();
    hand->SetScreenPosition(_pointerTarget->ScreenBox().Centre());
    hand->SetSize(_pointerTarget->Size());
    // A player with a gamepad or only keys doesn't have to steer there: the control is highlighted for him.
    bool hasNoMouse = Input::UsedDevice() == InputDevice::Gamepad || Input::IsPointingByKeys();
    bool isChosen = _isReachable && !Input::CapturesMouse && hasNoMouse;
    // Only when the control becomes chosen; done every frame, it would pull the player back
    // whenever he moves elsewhere.
    if (isChosen && !_isChosen) Input::Hover(hand->ScreenBox().Centre(), true);
    _isChosen = isChosen;
}

// ---- The darkness
void TutorialBasedPointer::ShowCutout(Ref<UiRect> target, bool immediate) {
    if (!CutoutFrame) return;
    _cutoutTarget = target;
    _cutoutAlpha = 0;
    CutoutFrame->Obj().SetActive(true);
    if (_cutoutGraphic) _cutoutGraphic->Colour = {0, 0, 0, 0};
    if (immediate) RefreshCutoutTransform();
}
void TutorialBasedPointer::HideCutout() {
    _cutoutAlpha = 0;
    _cutoutTarget = nullptr;
    if (_cutoutGraphic) _cutoutGraphic->Colour = {0, 0, 0, 0};
    if (CutoutFrame) CutoutFrame->Obj().SetActive(false);
}
void TutorialBasedPointer::RefreshCutoutTransform() {
    if (!CutoutFrame || !_cutoutTarget) return;
    CutoutFrame->SetScreenPosition(_cutoutTarget->ScreenBox().Centre());
    CutoutFrame->SizeOffset = _cutoutTarget->Size();
}
void TutorialBasedPointer::FadeCutout() {
    if (!_cutoutTarget || !CutoutFrame->Obj().ActiveSelf()) return;
    RefreshCutoutTransform();
    // With 0.25 s and frames of 0.05 s, each adds 0.2, so it takes five. The lower limit prevents
    // a division by zero: a fade time of 0 is over in one frame. Alpha also grows while the
    // darkness is unseen, so it doesn't fade in anew each time.
    _cutoutAlpha = MoveToward(_cutoutAlpha, 1, Time::Delta / std::max(CutoutFrameFadeTime, 0.0001f));
    bool isSeen = _isReachable && _cutoutTarget->Obj().Active();
    if (_cutoutGraphic) _cutoutGraphic->Colour = {0, 0, 0, isSeen ? Clamp01(_cutoutAlpha) : 0};
}

// ---- For the lessons
void TutorialBasedPointer::ShowBoth(Ref<UiRect> target, std::function<void()> onClick) {
    ShowCutout(target);
    ShowPointer(target, std::move(onClick));
}
void TutorialBasedPointer::PressOn(const Ref<UiRect>& control) {
    if (auto button = control->Obj().GetComponent<Button>()) button->Click.Invoke();
}
Ref<UiRect> TutorialBasedPointer::RectOf(const Ref<Component>& control) {
    return control->Obj().GetComponent<UiRect>();
}
