// Guns whose bullets arrive instantly: a ray decides what each bullet hits.
#pragma once
#include "engine/content/ObjectPool.h"
#include "game/weapons/ammo/AmmoDataSO.h"
#include "game/weapons/guns/Firearm.h"
#include "game/weapons/impacts/BulletTracer.h"

class BulletGun : public Firearm, public IWeaponUserData {
    COMPONENT(BulletGun, Firearm)
public:
    int Damage = 15;          // of a shot
    int DestructionTier = 1;  // what a hit can break
    float Spread = 0;         // centimetres, 10 m ahead
    int FireRate = 120;       // shots in a minute
    bool BulletHoleEnabled = true;
    bool HitsPlayer = true;       // false for the player's friends: their bullets fly past him
    Ref<AmmoDataSO> DefaultAmmo;  // null: no tracers and no push

    // Takes over the item's values at its current upgrade level and fills the magazine.
    void ApplyWeaponUserData(const WeaponUserData&) override;

    void OnCreated() override;

protected:
    static constexpr float kRange = 1000;

    float ShotInterval() const { return 60 / float(std::max(FireRate, 1)); }

    // Sends one bullet along `way`: damage, the game's events, the mark on the surface and the tracer, which
    // is `missLength` long when nothing is hit.
    void SendBullet(Vec3 way, const DamageType&, float missLength);
    virtual float DamageAt(float distance) = 0;  // of one bullet
    virtual bool TakesCustomDamage() const { return false; }

private:
    std::shared_ptr<ObjectPool<BulletTracer>> _tracersPool;
};
