#include "game/ui/controls/ScopeControllsScreen.h"

#include "engine/input/Input.h"
#include "game/player/scope/ScopePointController.h"

DESCRIBE(ScopeControllsScreen) {
    FIELDS(Controller, Content, Sensitivity);
    NEEDS(Content);
    METHODS(Show, Hide, FirePointerDown, FirePointerUp);
}

void ScopeControllsScreen::OnCreated() {
    if (!Controller) Controller = World::Find<ScopePointController>(Inactive::Include);
    if (Controller) {
        Controller->ControlsActivatedEvent.Add(this, &ScopeControllsScreen::Show);
        Controller->ControlsDeactivatedEvent.Add(this, &ScopeControllsScreen::Hide);
    }
    Hide();
}

void ScopeControllsScreen::Show() {
    _active = true;
    Content->SetActive(true);
}
void ScopeControllsScreen::Hide() {
    _active = _aimPressed = _firePressed = false;
    Content->SetActive(false);
}

// ---- Aiming
void ScopeControllsScreen::AimPointerDown(Vec2 position) {
    if (!_active) return;
    _aimPressed = true;
    _lastAimPosition = position;
}
void ScopeControllsScreen::AimDrag(Vec2 position) {
    if (!_active || !_aimPressed) return;
    Vec2 way = position - std::exchange(_lastAimPosition, position);
    bool isStick = Input::UsedDevice() == InputDevice::Gamepad;
    if (isStick) way = way * (1 / ScaleOf(Obj().World()));  // a stick's movement grows with the screen
    Controller->InputAim(way * Sensitivity);
}

// ---- Firing
void ScopeControllsScreen::FirePointerDown() {
    if (!_active) return;
    _firePressed = true;
    Controller->InputShootStart();
}
void ScopeControllsScreen::FirePointerUp() {
    if (std::exchange(_firePressed, false)) Controller->InputShootEnd();
}
void ScopeControllsScreen::OnFrame() {
    if (_active && _firePressed) Controller->InputShootHold();
}
