#include "game/ui/widgets/motion/ShineUILocator.h"

DESCRIBE(ShineUILocator) {
    FIELDS(ShineEffect, ShineCurve, ShineSpeed, DelayBetweenShine, DelayStart);
    NEEDS(ShineEffect);
}

void ShineUILocator::OnEnabled() {
    ShineEffect->Location = 0;
    StartRoutine(_passing, Pass());
}
Routine ShineUILocator::Pass() {
    co_await Seconds{DelayStart};
    while (true) {
        for (float way = 0; way < 1;) {
            way += Time::Delta * ShineSpeed;
            ShineEffect->Location = ShineCurve.At(way);
            co_await NextFrame{};
        }
        co_await Seconds{DelayBetweenShine};
    }
}
