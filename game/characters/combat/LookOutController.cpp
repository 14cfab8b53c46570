/*
 * Turns the animator's progress value into a look-out state with hysteresis: it switches on at 1,
 * off at 0, and keeps its last state in between.
 */
#include "game/characters/combat/LookOutController.h"

#include "game/characters/Humanoid.h"

DESCRIBE(LookOutController) {
    FIELDS(LookOutEvent);
}
DESCRIBE(HumanoidLookOutController) {
    METHODS(ForceOut, ForceHide);
}

void HumanoidLookOutController::StateUpdate() {
    float value = Owner->GetAnimator().GetFloat("LookOutValueA");
    // Snaps the ends, so 0.9995 counts as 1 and the comparisons with 1 and 0 below can succeed.
    LookOutValue = value > 0.999f ? 1 : value < 0.001f ? 0 : value;
    if (!IsLookOut && LookOutValue >= 1) {
        IsLookOut = true;
        StateChanged();
    }
    if (IsLookOut && LookOutValue <= 0) {
        IsLookOut = false;
        StateChanged();
    }
    IsTransition = LookOutValue > 0;
    LookOutSmoothValue =
        SmoothDamp(LookOutSmoothValue, LookOutValue, _lookOutValueSmoothVel, 0.1f, Time::Delta);
}

void HumanoidLookOutController::Force(bool out) {
    IsTransition = IsLookOut = out;
    LookOutValue = out ? 1 : 0;
    StateChanged();
}
