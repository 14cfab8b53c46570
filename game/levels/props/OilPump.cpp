#include "game/levels/props/OilPump.h"

#include "engine/math/Random.h"

DESCRIBE(OilPump) {
    FIELDS(PumpAnimator);
    NEEDS(PumpAnimator);
}

void OilPump::OnStarted() {
    float offset = Random::Range(0.f, 1.f);
    PumpAnimator->SetFloat("MainCycleOffset", offset);
    PumpAnimator->Play("Cycle", -1, offset);
}
