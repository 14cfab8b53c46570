// The grenade that soldiers throw: it flies from one point to another, bounces where it lands if BounceEnable
// is set, and blows up there or when its time runs out.
#pragma once

class Weapon_PTPGrenade;

class PTPGrenade : public Component {
    COMPONENT(PTPGrenade, Component)
public:
    float Damage = 100, ExplosionRadius = 2.5f, ExplosionForce = 2;
    float DamageMultiplier = 1;   // the thrower's
    float FlySpeed = 10;          // flights per second, whatever their length
    float ParabolaHeight = 2;     // metres
    bool TimerMode = false;       // the time decides, not the landing
    float ExplodeTimer = 2;       // seconds left; also counts down in the hand
    bool OnlyEffect = false;      // hurts nobody
    Ref<Object> ExplosionEffect;  // a template, or a child that is switched off until then
    bool BounceEnable = false;
    Hook<> ExplosionEvent;

    virtual void SetPoints(Vec3 start, Vec3 end);
    virtual void Throw() { _throw = true; }
    void Explode() { Explosion(); }

    void OnFrame() override;

protected:
    virtual void OnEnd();  // it has landed
    virtual void Explosion();

private:
    void Fly();
    void Bounce();

    Vec3 _startPoint, _endPoint;
    float _flyValue = 0;  // the part of the flight that is done
    bool _throw = false, _hasExploded = false;
    float _bounceHeight = 1;  // metres; it fades
    float _bouncePhase = 0;
    bool _appliedDropRotation = false;  // during this touch of the ground
};

// Ticks where it landed. A soldier who picks up its weapon can throw it back, and then this one is harmless.
class ReturnPTPGrenade : public PTPGrenade {
    COMPONENT(ReturnPTPGrenade, PTPGrenade)
public:
    Ref<Prefab> Grenade;            // with a PTPGrenade: the live one that blows up
    Ref<Weapon_PTPGrenade> Weapon;  // a child: the weapon that can be picked up
    float TimeToExplosion = 3;      // seconds after the landing
    Hook<> EndFlyEvent;

    float Timer() const { return _timer; }
    void Defuse();

    void OnCreated() override;
    void OnFrame() override;

protected:
    void OnEnd() override;

private:
    Routine Tick();

    float _timer = 0;
};
