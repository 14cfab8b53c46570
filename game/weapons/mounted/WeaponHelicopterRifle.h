// The gun of a helicopter: it fires along its barrel while its action is on.
#pragma once
#include "game/weapons/Weapon.h"
#include "game/weapons/WeaponCapabilities.h"

class WeaponHelicopterRifle : public Weapon, public IWeaponFireMode {
    COMPONENT(WeaponHelicopterRifle, Weapon)
public:
    enum class FireModeTypes { Auto, Burst, Single };  // Single fires like Auto

    Ref<Prefab> BulletTracer;  // with a BulletTracer
    int Damage = 15;
    float ShotDelay = 0.085f;  // seconds
    FireModeTypes FireMode = FireModeTypes::Auto;
    float BurstShotDelayMultiplier = 0.8f, BurstDelay = 0.15f;
    int BurstCount = 3;  // a burst ends when the bullets left in the magazine are a multiple of this
    int Bullets = 30, BulletMax = 30;
    Ref<SceneObject> ShootPoint;

    void SwitchFireMode(FireModeTypes mode) { FireMode = mode; }
    void SelectFireMode(int modeIndex) override;
    int GetFireModeIndex() const override { return int(FireMode); }

    void OnFrame() override;

protected:
    void OnActionStart() override {}

private:
    void OneShoot();

    double _lastShotTime = 0;
};
ENUM(WeaponHelicopterRifle::FireModeTypes, Auto, Burst, Single)
