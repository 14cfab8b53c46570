// The controls while the player looks through a scope: one area aims, another fires.
#pragma once

class ScopePointController;

class ScopeControllsScreen : public Component {
    COMPONENT(ScopeControllsScreen, Component)
public:
    Ref<ScopePointController> Controller;  // none: the scene's controller
    Ref<SceneObject> Content;
    float Sensitivity = 0.1f;  // degrees per pixel

    void Show();
    void Hide();
    void AimPointerDown(Vec2 position);
    void AimDrag(Vec2 position);
    void AimPointerUp() { _aimPressed = false; }
    void FirePointerDown();
    void FirePointerUp();

    void OnCreated() override;
    void OnFrame() override;

private:
    bool _active = false, _aimPressed = false, _firePressed = false;
    Vec2 _lastAimPosition;
};
