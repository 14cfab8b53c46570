/*
 * Draws a shot as a line of two points and gives the object back to its pool when it is done. Init
 * sets up a streak, and Advance then moves it on each frame. The base class keeps the tail at the
 * origin, stretches the head to the hit and then fades the line; the short one moves a line of
 * fixed length and does not fade.
 */
#include "game/weapons/impacts/BulletTracer.h"

#include "engine/math/Random.h"

DESCRIBE(BulletTracer) {
    FIELDS(Tracer, ExtensionSpeed, SlowmotionExtensionSpeed, Lifetime, SlowmotionLifetime, AlphaOverLifetime);
    NEEDS(Tracer);
}
DESCRIBE(BulletTracerShort) {
    FIELDS(MoveSpeed, MinLength1, MaxLength1, MinLength2, MaxLength2, MinWidth, MaxWidth);
}

void BulletTracer::OnCreated() {
    if (Tracer) _initialColour = Tracer->Tint;
}

void BulletTracer::Init(Vec3 origin, Vec3 destination) {
    bool slow = Time::Scale < 1;
    _currentLifetime = slow ? SlowmotionLifetime : Lifetime;
    _currentExtensionSpeed = slow ? SlowmotionExtensionSpeed : ExtensionSpeed;
    _destination = destination;
    _age = 0;
    if (!Tracer) return LogError(*this, "has no line to draw");
    Tracer->Points.assign(2, origin);
    SetFade(EvaluateAlpha(0));
    // Named with its class so that an override of Advance is not called here.
    BulletTracer::Advance();  // so that it appears together with the muzzle flash
}

void BulletTracer::Advance() {
    if (!Tracer || Tracer->Points.size() < 2) return Remove();
    // A reference, so that assigning to it moves the line's head.
    Vec3& end = Tracer->Points[1];
    if (end != _destination) {
        end = _currentExtensionSpeed > 0
                  ? MoveToward(end, _destination, _currentExtensionSpeed * Time::RealDelta)
                  : _destination;
        return;
    }
    // Ageing begins on the frame after the arrival. With a lifetime of 0 the line is removed on
    // that frame, before any division by the lifetime.
    if (_age >= _currentLifetime) return Remove();
    _age += Time::RealDelta;
    SetFade(EvaluateAlpha(Progress(_age, _currentLifetime)));
}

float BulletTracer::EvaluateAlpha(float partOfLife) const {
    return AlphaOverLifetime.Keys.empty() ? 1 - partOfLife : Clamp01(AlphaOverLifetime.At(partOfLife));
}

void BulletTracer::SetFade(float alpha) {
    // Starts again from the original tint, or the alpha would shrink by the product of all earlier
    // steps.
    Tracer->Tint = _initialColour;
    Tracer->Tint.a *= alpha;
}

// ---- The short streak
void BulletTracerShort::Init(Vec3 origin, Vec3 destination) {
    if (!Tracer) return LogError(*this, "has no line to draw");
    _destination = destination;
    Tracer->Width = Random::Range(MinWidth, MaxWidth);
    _length = Random::Range(0, 3) == 1 ? Random::Range(MinLength1, MaxLength1)
                                       : Random::Range(MinLength2, MaxLength2);
    Obj().SetRotation(LookRotation(destination - origin));
    ShowAt(origin);
}

void BulletTracerShort::Advance() {
    // The object's position is the tail, so it has to stop one length short of the hit.
    Vec3 end = _destination - Obj().Forward() * _length;  // its head stops at the hit
    if (SquaredDistance(Obj().Position(), end) < 1e-10f) return Remove();
    ShowAt(MoveToward(Obj().Position(), end, MoveSpeed * Time::Delta));
}

void BulletTracerShort::ShowAt(Vec3 tail) {
    Obj().SetPosition(tail);
    Tracer->Points.resize(2);
    Tracer->Points[0] = tail;
    Tracer->Points[1] = tail + Obj().Forward() * _length;
}
