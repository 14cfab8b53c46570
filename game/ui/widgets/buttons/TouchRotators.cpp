#include "game/ui/widgets/buttons/TouchRotators.h"

#include "engine/ui/Ui.h"

DESCRIBE(TouchObjectRotator) {
    FIELDS(Target, X, Y, AnglePerScreenWidth, CheckPointerOnUI);
    NEEDS(Target);
}
DESCRIBE(TouchObjectRotator2) {
    FIELDS(Target, AnglePerScreenWidth, InertiaFadeSpeed);
    METHODS(ResetInertia);
}

void TouchObjectRotator::OnFrame() {
    const auto& fingers = Input::Fingers();
    auto finger = std::find_if(fingers.begin(), fingers.end(), [](const Finger& f) {
        return f.Held && f.Id != kMouseRight && f.Id != kMouseMiddle;
    });
    _isUserRotating = finger != fingers.end() && (!CheckPointerOnUI || _pointerOnUI);
    if (_isUserRotating) TurnBy(finger->Movement);
    else _currentRotation = EulerAngles(Target->Rotation());
}

void TouchObjectRotator::TurnBy(Vec2 pixels) {
    constexpr float kLeast = 1e-10f, kSteepest = 80;
    if (Dot(pixels, pixels) < kLeast) return;
    float degrees = AnglePerScreenWidth / Ui::Screen.x;
    if (Y) _currentRotation.y = std::fmod(_currentRotation.y - pixels.x * degrees + 360, 360.f);
    float pitch = _currentRotation.x > 180 ? _currentRotation.x - 360 : _currentRotation.x;
    if (X) pitch = std::clamp(pitch + pixels.y * degrees, -kSteepest, kSteepest);
    _currentRotation.x = pitch;
    Target->SetRotation(AxisAngle({0, 1, 0}, _currentRotation.y) * AxisAngle({1, 0, 0}, pitch));
}

void TouchObjectRotator2::OnPointerDown(const PointerEvent&) {
    _isUserRotating = true;
    _inertiaVelocity = 0;
}
void TouchObjectRotator2::OnPointerUp(const PointerEvent&) {
    constexpr double kRests = 0.1;  // seconds
    _isUserRotating = false;
    if (Time::Real - _lastDrag > kRests) ResetInertia();  // the finger held the model still
}
void TouchObjectRotator2::OnDrag(const PointerEvent& finger) {
    float angle = -finger.Movement.x / Ui::Screen.x * AnglePerScreenWidth;
    TurnBy(angle);
    _inertiaVelocity = Time::Delta > 0 ? angle / Time::Delta : 0;
    _lastDrag = Time::Real;
}
void TouchObjectRotator2::OnDisabled() {
    _isUserRotating = false;
    ResetInertia();
}

void TouchObjectRotator2::OnFrame() {
    constexpr float kStands = 0.01f;
    if (_isUserRotating || std::fabs(_inertiaVelocity) <= kStands) return;
    TurnBy(_inertiaVelocity * Time::Delta);
    _inertiaVelocity -= _inertiaVelocity * Clamp01(Time::Delta * InertiaFadeSpeed);
}
void TouchObjectRotator2::TurnBy(float degrees) {
    Target->SetRotation(AxisAngle({0, 1, 0}, degrees) * Target->Rotation());
}
