// The controls of who looks through a scope: a field that aims and one that fires.
#pragma once

class ScopePointController;

class ScopeControllsScreen : public Component {
    COMPONENT(ScopeControllsScreen, Component)
public:
    Ref<ScopePointController> Controller;  // none: the scene's
    Ref<SceneObject> Content;
    float Sensitivity = 0.1f;  // degrees for each pixel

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
