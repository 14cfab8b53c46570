/*
 * Sounds an alarm and blinks a light after a hit. OnDamage leads to Call, which sets the timer and
 * starts Sound if it isn't running; Sound starts Blink beside it and counts the timer down. Stop
 * ends both, whether the time is up, the component is disabled or someone calls it.
 */
#include "game/levels/props/CarAlarm.h"

#include "engine/math/Random.h"
#include "engine/physics/Collider.h"
#include "game/weapons/damage/DamageRetarget.h"

DESCRIBE(CarAlarm) {
    FIELDS(PlayOnce, TimeToOff, LightObject, AlarmSource, AlarmItems);
    METHODS(Call, Stop);
}

void CarAlarm::OnCreated() {
    if (LightObject) LightObject->SetActive(false);
    if (AlarmSource) AlarmSource->Loop = true;
    ListenToBody();
}

// Shots hit the car's body, which passes them on to the alarm.
void CarAlarm::ListenToBody() {
    Ref<Collider> body = Obj().GetComponentInParent<Collider>();
    if (!body || &body->Obj() == &Obj()) return;  // hits on this object arrive anyway
    auto retarget = body->Obj().GetComponent<DamageRetarget>();
    // A retarget already on the body is reused and pointed at this object.
    if (!retarget) retarget = body->Obj().AddComponent<DamageRetarget>();
    retarget->SetTarget(&Obj());
}

DamageResult CarAlarm::OnDamage(DamageData) {
    Call();
    return DamageResult::Applied;
}

void CarAlarm::Call() {
    if (PlayOnce && _isPlayed) return;
    // A hit while it sounds starts the time anew: with PlayOnce off and TimeToOff 10, a second hit
    // after 6 seconds makes it last 16.
    _timer = TimeToOff;
    if (!_isSounding) StartRoutine(_sound, Sound());
}

Routine CarAlarm::Sound() {
    _isSounding = _isPlayed = true;
    // With no items the alarm still counts as sounding for its full time, but starts neither sound
    // nor blinking.
    if (!AlarmItems.empty()) {
        const AlarmItemData& item = Random::Pick(AlarmItems);
        if (AlarmSource) {
            AlarmSource->Clip = item.Audio;
            AlarmSource->Play();
        }
        StartRoutine(_blink, Blink(item.BlinkDelay));
    }
    while (_timer > 0) {
        _timer -= Time::Delta;
        co_await NextFrame{};
    }
    Stop();
}

Routine CarAlarm::Blink(float delay) {
    if (!LightObject) co_return;
    // Endless by itself; Stop ends it and puts the light out.
    for (bool isOn = true;; isOn = !isOn) {
        LightObject->SetActive(isOn);
        co_await Seconds{delay};
    }
}

void CarAlarm::Stop() {
    StopRoutine(_sound);
    StopRoutine(_blink);
    _timer = 0;
    _isSounding = false;
    if (AlarmSource) AlarmSource->Stop();
    if (LightObject) LightObject->SetActive(false);
}
