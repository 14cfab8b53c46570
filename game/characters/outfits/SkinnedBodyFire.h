// A body that burns for a while; more fire makes it longer.
#pragma once

class SkinnedBodyFire : public Component {
    COMPONENT(SkinnedBodyFire, Component)
public:
    Hook<> BurnEvent, EndEvent;
    Hook<> BurnTickEvent;  // every tenth of a second

    bool IsBurning() const { return _isBurning; }
    void BurnStart(float seconds);
    void BurnStop();

    void OnDisabled() override { BurnStop(); }

private:
    Routine Burn();

    bool _isBurning = false;
    float _burnTimer = 0;  // since the last tick
    float _endTime = 0;    // what is left
    RoutineHandle _burnCor;
};
