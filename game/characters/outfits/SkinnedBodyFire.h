// A body that burns for a while; more fire makes it longer.
#pragma once
#include "game/core/damage/DamageData.h"

class SkinnedBodyFire : public Component {
    COMPONENT(SkinnedBodyFire, Component)
public:
    Hook<> BurnEvent, EndEvent;
    Hook<> BurnTickEvent;  // every tenth of a second
    float HitTime = 1.5f;  // seconds that one hit by fire makes it burn

    bool IsBurning() const { return _isBurning; }
    void BurnStart(float seconds);
    void BurnStop();
    void OnHit(DamageData);  // of any kind

    void OnDisabled() override { BurnStop(); }

private:
    Routine Burn();

    bool _isBurning = false;
    float _burnTimer = 0;  // since the last tick
    float _endTime = 0;    // what is left
    RoutineHandle _burnCor;
};
