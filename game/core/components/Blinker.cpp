/*
 * An endless routine, started on each enabling, switches the target on first and then toggles it
 * every Delay seconds.
 */
#include "game/core/components/Blinker.h"

DESCRIBE(Blinker) {
    FIELDS(Delay, Target);
    NEEDS(Target);
}

void Blinker::OnEnabled() {
    StartRoutine(_blinking, Blink());
}

Routine Blinker::Blink() {
    for (bool isOn = true;; isOn = !isOn) {
        if (Target) Target->SetActive(isOn);
        co_await Seconds{Delay};
    }
}
