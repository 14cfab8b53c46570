// A weapon's effects and sounds, except for its tracers.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/render/effects/ParticleSystem.h"
#include "game/weapons/Weapon.h"

class CharmPoint;

class WeaponVisuals : public Component {
    COMPONENT(WeaponVisuals, Component)
public:
    Ref<Weapon> OwnerWeapon;
    Ref<SceneObject> Pointer;  // what the shop's label follows; null: the weapon itself
    Ref<CharmPoint> CharmPoint0;
    Ref<AudioSource> ShootSource;
    std::vector<Ref<ParticleSystem>> Particles;  // of each shot
    std::vector<Ref<AudioClip>> ShootSounds;     // one is picked at random
    Ref<AudioClip> ReloadStartSound, ReloadDumpSound, ReloadPutSound, ReloadShutterSound, ReloadEndSound;

    void OnShoot();
    void SetCharm(const std::string& key);  // the charm item's key; empty: no charm

    void OnCreated() override;
    void OnStarted() override;
};
