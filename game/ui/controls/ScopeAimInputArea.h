// The area of the screen where a finger aims the scope.
#pragma once
#include "engine/ui/input/Pointer.h"
#include "engine/ui/input/RestingFingers.h"
#include "game/ui/controls/ScopeControllsScreen.h"

class ScopeAimInputArea : public Component,
                          public IPointerDown,
                          public IPointerUp,
                          public IDrag,
                          public ITakesRestingFingers {
    COMPONENT(ScopeAimInputArea, Component)
public:
    Ref<ScopeControllsScreen> Controlls;

    bool DragsAtOnce() const override { return true; }
    void OnPointerDown(const PointerEvent& finger) override { Controlls->AimPointerDown(finger.Position); }
    void OnDrag(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override { Controlls->AimPointerUp(); }
};
