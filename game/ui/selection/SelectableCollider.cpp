#include "game/ui/selection/SelectableCollider.h"

#include "engine/ui/Ui.h"

DESCRIBE(SelectableCollider) {
    FIELDS(ClickMaxTime, LongPressTime, ClickEvent, LongPressEvent, DownEvent, UpEvent, EnterEvent, OverEvent,
           ExitEvent, DragEvent);
}
DESCRIBE(SelectableColliderDebuger) {}
DESCRIBE(SelectableObjectCollider) {}

static constexpr float kLongestStill = 0.2f;  // inches that a press may move before it counts as a drag

// ---- A collider under the finger
void SelectableCollider::OnPointerDown(const PointerEvent& e) {
    DownEvent.Invoke();
    _clickTime = _longPressTime = Time::Now;
    _clickCanceled = _longPressTrigger = _isDragging = false;
    _pointerDown = true;
    _downPointerPos = e.Position;
}
void SelectableCollider::OnPointerUp(const PointerEvent&) {
    UpEvent.Invoke();
    if (Time::Now - _clickTime < ClickMaxTime && !_clickCanceled) ClickEvent.Invoke();
    _pointerDown = false;
}
void SelectableCollider::OnPointerEnter(const PointerEvent&) {
    ++_pointersOver;
    EnterEvent.Invoke();
}
void SelectableCollider::OnPointerExit(const PointerEvent&) {
    _pointersOver = std::max(0, _pointersOver - 1);
    ExitEvent.Invoke();
    _clickCanceled = true;
}
void SelectableCollider::OnDrag(const PointerEvent& e) {
    if (_isDragging) DragEvent.Invoke();
    else _isDragging = Length(e.Position - _downPointerPos) > kLongestStill * Ui::DotsPerInch;
}
void SelectableCollider::OnFrame() {
    if (_pointersOver == 0) return;
    OverEvent.Invoke();
    bool isLong = _pointerDown && !_isDragging && Time::Now - _longPressTime > LongPressTime;
    if (isLong && !std::exchange(_longPressTrigger, true)) LongPressEvent.Invoke();
}

void SelectableColliderDebuger::OnCreated() {
    auto collider = Obj().GetComponent<SelectableCollider>();
    if (!collider) return;
    auto tell = [this](Hook<>& event, const char* name) {
        event.Add(this, [this, name] { LogInfo(*this, name); });
    };
    tell(collider->ClickEvent, "Click");
    tell(collider->DownEvent, "Down");
    tell(collider->DragEvent, "Drag");
    tell(collider->EnterEvent, "Enter");
    tell(collider->ExitEvent, "Exit");
    tell(collider->LongPressEvent, "LongPress");
    tell(collider->OverEvent, "Over");
    tell(collider->UpEvent, "Up");
}

// ---- An object that is selected by its collider
void SelectableObjectCollider::OnStarted() {
    Obj().GetComponent<SelectableCollider>()->ClickEvent.Add(this, &SelectableObjectCollider::OnClick);
}
void SelectableObjectCollider::OnClick() {
    if (Owner) Owner->Select(this);
}
