#include "game/weapons/mounted/BarrelRotator.h"

#include "game/weapons/guns/Weapon_Rifle.h"

DESCRIBE(BarrelRotator) {
    FIELDS(OwnerWeapon, TrunksCount, RotateTime, StopTime, BarrelSound);
    METHODS(NextTrunk);
}

void BarrelRotator::OnCreated() {
    _originalRotation = Obj().LocalRotation();
}

void BarrelRotator::OnStarted() {
    if (OwnerWeapon) RotateTime = 60 / float(std::max(OwnerWeapon->FireRate, 1));
}

void BarrelRotator::NextTrunk() {
    StartRoutine(_action, Spin());
}

Routine BarrelRotator::Spin() {
    float step = 360 / float(std::max(TrunksCount, 1));
    _angle = 0;
    Turn(0);
    if (BarrelSound) {
        BarrelSound->Volume = 1;
        if (!BarrelSound->IsPlaying()) BarrelSound->Play();
    }
    while (_angle < step) {
        co_await NextFrame{};
        Turn(RotateTime > 0 ? step * Time::Delta / RotateTime : step);
    }
    for (float elapsed = 0; elapsed < StopTime;) {
        co_await NextFrame{};
        elapsed += Time::Delta;
        float speed = 1 - Progress(elapsed, StopTime);
        Turn(speed * step * Divide(Time::Delta, RotateTime));
        if (BarrelSound) BarrelSound->Volume = speed;
    }
    if (BarrelSound) BarrelSound->Stop();
}

void BarrelRotator::Turn(float degrees) {
    _angle += degrees;
    Obj().SetLocalRotation(_originalRotation * AxisAngle({0, 0, 1}, _angle));
}
