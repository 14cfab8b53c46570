#include "game/enemies/helicopter/HelicopterTrigger.h"

DESCRIBE(HelicopterTrigger) {
    FIELDS(Target, Radius, OnEnterEvent, OnExitEvent);
    NEEDS(Target);
}

void HelicopterTrigger::OnFrame() {
    if (!Target) return;
    bool isInside = Length(Target->Position() - Obj().Position()) < Radius;
    if (_isInside == isInside) return;
    _isInside = isInside;
    if (isInside) OnEnterEvent.Invoke();
    else OnExitEvent.Invoke();
}
