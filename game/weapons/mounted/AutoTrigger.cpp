#include "game/weapons/mounted/AutoTrigger.h"

DESCRIBE(AutoTrigger) {
    FIELDS(Target, AimAt, StartDelay, HoldTime, PauseTime);
    NEEDS(Target);
}

void AutoTrigger::OnLateFrame() {
    if (!Target) return;
    _time += Time::Delta;
    float since = _time - StartDelay;
    bool holds = since >= 0 && std::fmod(since, std::max(HoldTime + PauseTime, 0.01f)) < HoldTime;
    if (AimAt) Target->SetAimTarget(AimAt->Position());
    if (holds && Target->ActionActive()) Target->ActionPress();
    else if (holds) Target->ActionStart();
    else if (Target->ActionActive()) Target->ActionEnd(false);
}
