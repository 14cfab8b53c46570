#include "engine/render/camera/ImpulseSource.h"

#include "engine/core/PerRun.h"
#include "engine/math/Random.h"

namespace eng {

DESCRIBE(ImpulseSource) {
    FIELDS(Turn, Way, Duration, Frequency, Reach);
    METHODS((Shake), (Shake, float));
}

namespace {
struct Impulse {
    Vec3 From, Turn, Way, Phase;
    float Duration, Frequency, Reach;
    double Began;
};
PerRun<std::vector<Impulse>> gImpulses;
}  // namespace

void ImpulseSource::Shake(float strength) {
    auto phase = [] { return Random::Range(0.f, 6.2832f); };
    gImpulses->push_back({Obj().Position(),
                          Turn * strength,
                          Way * strength,
                          {phase(), phase(), phase()},
                          Duration,
                          Frequency,
                          Reach,
                          Time::Now});
}

Pose ImpulseSource::Felt(Vec3 camera) {
    std::erase_if(*gImpulses, [](const Impulse& i) { return Time::Now >= i.Began + i.Duration; });
    Vec3 turn, way;
    for (const Impulse& impulse : *gImpulses) {
        float time = float(Time::Now - impulse.Began), rest = 1 - Progress(time, impulse.Duration);
        if (impulse.Reach > 0) rest *= Clamp01(1 - Length(camera - impulse.From) / impulse.Reach);
        // The ratio of the two wavelengths is irrational, so the shaking never repeats itself.
        auto swing = [&](float phase) {
            float angle = time * impulse.Frequency * 6.2832f;
            return rest * rest *
                   (std::sin(angle + phase) * 0.7f + std::sin(angle * 1.618f + phase * 3) * 0.3f);
        };
        float x = swing(impulse.Phase.x), y = swing(impulse.Phase.y), z = swing(impulse.Phase.z);
        turn += {impulse.Turn.x * x, impulse.Turn.y * y, impulse.Turn.z * z};
        way += {impulse.Way.x * y, impulse.Way.y * z, impulse.Way.z * x};
    }
    return {way, Euler(turn)};
}

}  // namespace eng
