// A parked car whose alarm goes off when it is hit: it howls and blinks for a while.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/weapons/damage/IDamageable.h"

class CarAlarm : public Component, public IDamageable {
    COMPONENT(CarAlarm, Component)
public:
    struct AlarmItemData {
        Ref<AudioClip> Audio;
        float BlinkDelay = 0.4f;  // seconds on, and as long off
    };

    bool PlayOnce = true;  // only once ever: later hits don't even prolong it
    float TimeToOff = 10;  // seconds after the last hit
    Ref<SceneObject> LightObject;
    Ref<AudioSource> AlarmSource;
    std::vector<AlarmItemData> AlarmItems;  // one of them is chosen each time

    bool IsEnabled() const { return _isSounding; }
    void Call();
    void Stop();

    DamageResult OnDamage(DamageData) override;
    void OnCreated() override;
    void OnDisabled() override { Stop(); }

private:
    void ListenToBody();
    Routine Sound();
    Routine Blink(float delay);

    bool _isSounding = false, _isPlayed = false;
    float _timer = 0;
    RoutineHandle _sound, _blink;
};
RECORD(CarAlarm::AlarmItemData, Audio, BlinkDelay)
