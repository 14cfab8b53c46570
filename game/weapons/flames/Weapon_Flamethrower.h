// A flame that grows to its reach while the action is held and burns the first thing it touches.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/render/effects/ParticleSystem.h"
#include "game/core/components/AfterIKCaller.h"
#include "game/weapons/guns/Firearm.h"

class Weapon_Flamethrower : public Firearm, public IWeaponUserData {
    COMPONENT(Weapon_Flamethrower, Firearm)
public:
    Weapon_Flamethrower() { Bullets = BulletMax = 1000; }  // each tick of damage uses one

    Ref<AfterIKCaller> IKCaller;
    float FireIntensity = 1;               // damage of a tick
    float FireContactTickInterval = 0.1f;  // seconds
    float MaxFireDistance = 2;
    float FireDistanceChangeTime = 0.25f;  // seconds from nothing to the full reach
    int DestructionTier = 1;
    Ref<SceneObject> WickView;  // the pilot flame, lit while the weapon is in hand
    Ref<ParticleSystem> FlameView, SmokeView;
    float FlameViewLengthFactor = 7;  // the particles' speed for each metre of flame
    Ref<AudioSource> FlameAudio;

    void ApplyWeaponUserData(const WeaponUserData&) override;

    void OnCreated() override;

protected:
    void OnActionStart() override {}
    void OnGrip() override;
    void OnUnGrip() override;

private:
    void UpdateFlame();
    void GrowFlame();
    void ShowFlame(float length);
    void PutOut();

    float _flameVolume = 0;         // the sound's volume at full flame
    float _fireDistanceFactor = 0;  // how much of its reach the flame has
    double _lastShotTime = 0;
};
