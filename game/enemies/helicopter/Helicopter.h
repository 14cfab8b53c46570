// The body of a gunship, a child of its mover: it bobs while it flies, and one strong blast brings it down.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/MeshRenderer.h"
#include "game/core/ICondition.h"
#include "game/weapons/damage/IAlive.h"
#include "game/weapons/damage/IDamageable.h"

class Helicopter : public Component, public IAlive, public IDamageable, public ICondition {
    COMPONENT(Helicopter, Component)
public:
    float Health = 100, MaxHealth = 100;
    Ref<SceneObject> Rotor, Rotor2;                     // turn about their own y and x
    Ref<MeshRenderer> RotorView, Rotor2View;            // shown once it is down
    Ref<MeshRenderer> RotorSpeedView, Rotor2SpeedView;  // shown while it flies
    float RotorRPM = 10;                                // turns in a second
    Ref<Rigidbody> Tail;                                // breaks off
    std::vector<Ref<MeshRenderer>> Renderers;           // get DestroyedTexture
    Ref<AudioSource> MotorAudio;
    float AltitudeRange = 0.5f, AltitudeChangeSpeed = 0.2f;  // metres; radians per second
    float RollAndleRange = 10, RollChangeSpeed = 0.5f;       // degrees; radians per second
    Ref<SceneObject> OnDestroyObject;                        // switched on when it is shot down
    Ref<Texture> DestroyedTexture;
    float DestroyHorizontalMaxVelocity = 5, DestroyTailVelocity = 5;  // metres per second
    float DestroyAngularMaxVelocity = 10, DestroyRotorInertia = 100;  // radians per second
    float BurningTime = 5;                                            // seconds until it counts as destroyed
    Hook<> DeadEvent, EndBurningEvent;

    bool IsAlive() const override { return Health >= 1; }
    float GetHealth() const override { return Health; }
    float GetMaxHealth() const override { return MaxHealth; }
    DamageResult OnDamage(DamageData) override;
    bool IsComplete() const override { return _isComplete; }

    void OnCreated() override;
    void OnStarted() override { StartRoutine(Hover()); }
    void OnFrame() override;

private:
    Routine Hover();
    Routine Fall();
    void BreakTailOff();
    void LetGo();
    void TurnRotors();

    Ref<Rigidbody> _rigidbody;
    float _audioVolume = 0;
    bool _isComplete = false;
};
