// Lets fingers press objects of the world: a collider gets the events of a control, provided that the scene's
// camera has ColliderPointers.
#pragma once
#include "engine/ui/input/Pointer.h"
#include "game/ui/selection/SelectableObject.h"

class SelectableCollider : public Component,
                           public IPointerDown,
                           public IPointerUp,
                           public IPointerEnter,
                           public IPointerExit,
                           public IDrag {
    COMPONENT(SelectableCollider, Component)
public:
    float ClickMaxTime = 1, LongPressTime = 2;  // seconds
    Hook<> ClickEvent, LongPressEvent;
    Hook<> DownEvent, UpEvent, EnterEvent, OverEvent, ExitEvent, DragEvent;

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;
    bool DragsAtOnce() const override { return true; }
    void OnDrag(const PointerEvent&) override;

    void OnFrame() override;
    void OnDisabled() override {
        _pointersOver = 0;
        _pointerDown = false;
    }

private:
    double _clickTime = 0, _longPressTime = 0;  // when the press began
    bool _clickCanceled = false, _longPressTrigger = false;
    bool _pointerDown = false, _isDragging = false;
    int _pointersOver = 0;
    Vec2 _downPointerPos;
};

// Logs the events of the collider.
class SelectableColliderDebuger : public Component {
    COMPONENT(SelectableColliderDebuger, Component)
public:
    void OnCreated() override;
};

// An object that is selected by a click on its collider.
class SelectableObjectCollider : public SelectableObject {
    COMPONENT(SelectableObjectCollider, SelectableObject)
public:
    void OnStarted() override;

private:
    void OnClick();
};
