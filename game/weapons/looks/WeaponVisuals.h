// What is seen and heard of a weapon beside its shots' way.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/render/effects/ParticleSystem.h"
#include "game/weapons/Weapon.h"

class CharmPoint;

class WeaponVisuals : public Component {
    COMPONENT(WeaponVisuals, Component)
public:
    Ref<Weapon> OwnerWeapon;
    Ref<SceneObject> Pointer;  // what the shop's label follows; the weapon itself when there is none
    Ref<CharmPoint> CharmPoint0;
    Ref<AudioSource> ShootSource;
    std::vector<Ref<ParticleSystem>> Particles;  // of each shot
    std::vector<Ref<AudioClip>> ShootSounds;     // one of them, by chance
    Ref<AudioClip> ReloadStartSound, ReloadDumpSound, ReloadPutSound, ReloadShutterSound, ReloadEndSound;

    void OnShoot();
    void SetCharm(const std::string& key);  // an item's; empty: none

    void OnCreated() override;
    void OnStarted() override;
};
