/*
 * Scatters looping smoke around this object, at random angles and distances. RebuildSmoke removes
 * the earlier smoke before it spawns new, and without a prefab it only warns, leaving none. Each
 * spawned object is a child of this one and is remembered for ClearSmoke.
 */
#include "game/ambient/airwar/effects/BackgroundAASmokeLayerController.h"

#include "engine/math/Random.h"
#include "engine/render/effects/ParticleSystem.h"

DESCRIBE(BackgroundAASmokeLayerController) {
    FIELDS(smokePrefab, smokeCount, smokeRadiusMin, smokeRadiusMax, smokeLifetimeMultiplierMin,
           smokeLifetimeMultiplierMax, rebuildOnStart);
    METHODS(RebuildSmoke, ClearSmoke);
}

void BackgroundAASmokeLayerController::OnStarted() {
    if (rebuildOnStart) RebuildSmoke();
}

void BackgroundAASmokeLayerController::ClearSmoke() {
    for (auto& smoke : spawnedSmokeRoots)
        if (smoke) World::Destroy(*smoke);
    spawnedSmokeRoots.clear();
}

void BackgroundAASmokeLayerController::RebuildSmoke() {
    ClearSmoke();
    if (!smokePrefab)
        return LogWarning(*this, "BackgroundAASmokeLayerController: Smoke prefab is not assigned.");
    for (int i = 0; i < smokeCount; ++i) {
        float angle = Random::Range(0.f, 360.f) * kRadians,
              radius = Random::Range(smokeRadiusMin, smokeRadiusMax);
        SceneObject& smoke = smokePrefab->Instantiate(
            Obj().Position() + Vec3{std::sin(angle), 0, std::cos(angle)} * radius, {}, &Obj());
        // Remembered before the particle check, so that ClearSmoke also removes an object without
        // a particle system.
        spawnedSmokeRoots.push_back(&smoke);
        auto particles = smoke.GetComponent<ParticleSystem>();
        if (!particles) continue;
        particles->Loop = true;
        // One random factor scales the whole lifetime of this smoke, so the columns differ from
        // each other.
        particles->Lifetime =
            particles->Lifetime * Random::Range(smokeLifetimeMultiplierMin, smokeLifetimeMultiplierMax);
        if (!particles->IsPlaying()) particles->PlayAlone();
    }
}
