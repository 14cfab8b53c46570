// A grenade that flies from one point to another, as soldiers throw it, bounces where it lands if it is told
// to, and blows up there or when its time is over.
#pragma once

class Weapon_PTPGrenade;

class PTPGrenade : public Component {
    COMPONENT(PTPGrenade, Component)
public:
    float Damage = 100, ExplosionRadius = 2.5f, ExplosionForce = 2;
    float DamageMultiplier = 1;   // its thrower's
    float FlySpeed = 10;          // flights in a second, whatever their length
    float ParabolaHeight = 2;     // metres
    bool TimerMode = false;       // the time decides, not the landing
    float ExplodeTimer = 2;       // seconds left; it runs in the hand too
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
    float _flyValue = 0;  // part of the flight
    bool _throw = false, _hasExploded = false;
    float _bounceHeight = 1;  // metres; it fades
    float _bouncePhase = 0;
    bool _appliedDropRotation = false;  // at this touch of the ground
};

// It ticks where it landed. Whoever takes its weapon can throw it back, and it is harmless here.
class ReturnPTPGrenade : public PTPGrenade {
    COMPONENT(ReturnPTPGrenade, PTPGrenade)
public:
    Ref<Prefab> Grenade;            // with a PTPGrenade: the live one that blows up
    Ref<Weapon_PTPGrenade> Weapon;  // a child: what can be taken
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
