// A thrown hand grenade: it flies along the arc that the thrower saw and blows up at its end.
#pragma once

class Grenade : public Component {
    COMPONENT(Grenade, Component)
public:
    float FlyingSpeed = 10;  // metres per second
    float FlyRotation = 20;  // degrees per second
    float ExplosionRadius = 5, ExplosionForce = 2, Damage = 150;
    int DestructionTier = 2;
    Ref<Object> ExplosionEffect;  // a template, or a child that is switched off until then
    Hook<> MoveEndEvent, ExplosionEvent;

    void SetTrajectory(std::vector<Vec3> points);

    void OnFrame() override;

protected:
    virtual void OnEnd();
    virtual void Explosion();

private:
    void FlyOn(float metres);
    void Complete();
    Routine ExplodeNextFrame();

    std::vector<Vec3> _trajectory;
    size_t _nextPoint = 0;
    bool _onEnd = false;
};

// Leaves a fire.
class FireGrenade : public Grenade {
    COMPONENT(FireGrenade, Grenade)
protected:
    void Explosion() override;
};

// Leaves a cloud.
class GasGrenade : public Grenade {
    COMPONENT(GasGrenade, Grenade)
protected:
    void Explosion() override;
};
