// The streak of a shot: a line that runs from the muzzle to the hit and fades. It runs in real time and has
// separate speeds for slow motion.
#pragma once
#include "engine/content/ObjectPool.h"
#include "engine/render/effects/LineRenderer.h"

class BulletTracer : public Component, public PooledObject<BulletTracer> {
    COMPONENT(BulletTracer, Component)
public:
    Ref<LineRenderer> Tracer;
    float ExtensionSpeed = 400, SlowmotionExtensionSpeed = 100;  // metres per second; 0: it is there at once
    float Lifetime = 0, SlowmotionLifetime = 0.5f;               // seconds of fading, after it has arrived
    Curve AlphaOverLifetime{{{0, 1, -1, -1}, {1, 0, -1, -1}}};   // over the lifetime, from 0 to 1

    virtual void Init(Vec3 origin, Vec3 destination);
    float EvaluateAlpha(float partOfLife) const;
    void SetFade(float alpha);
    void Remove() { Release(); }

    void OnCreated() override;
    void OnFrame() override { Advance(); }

protected:
    virtual void Advance();

    Vec3 _destination;

private:
    Colour _initialColour;
    float _currentLifetime = 0, _currentExtensionSpeed = 0;
    float _age = 0;  // since it arrived
};

// A short streak that flies to the hit.
class BulletTracerShort : public BulletTracer {
    COMPONENT(BulletTracerShort, BulletTracer)
public:
    float MoveSpeed = 0;                          // metres per second of game time
    float MinLength1 = 0.5f, MaxLength1 = 0.75f;  // one streak in three is of this kind
    float MinLength2 = 1.8f, MaxLength2 = 2.5f;
    float MinWidth = 0.09f, MaxWidth = 0.11f;

    void Init(Vec3 origin, Vec3 destination) override;

protected:
    void Advance() override;

private:
    void ShowAt(Vec3 tail);

    float _length = 1;
};
