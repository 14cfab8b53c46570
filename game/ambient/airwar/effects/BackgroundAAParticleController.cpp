/*
 * Places guns on a ring and fires them one at a time. RebuildCannons spawns them and records each
 * one's rotation and particle lifetime. FireLoop then calls FireOnce at random intervals, which
 * picks a gun that has finished its last shot and varies the new one from the recorded values.
 * Clearing the ring also ends the loop, so after a rebuild firing must be started again.
 */
#include "game/ambient/airwar/effects/BackgroundAAParticleController.h"

#include "engine/ui/Ui.h"
#include "game/ambient/airwar/Directions.h"

DESCRIBE(BackgroundAAParticleController) {
    FIELDS(aaCanonPrefab, canonCount, spawnRadius, startAngleDegrees, alignYawToCenter, rebuildOnStart,
           autoFire, randomCanonOrder, fireOnlyVisibleCannons, fireIntervalMin, fireIntervalMax, xAimJitter,
           visibilityCamera, viewportPadding, randomizeMainDuration, mainDurationMin, mainDurationMax,
           randomizeMainStartLifetimeMultiplier, mainStartLifetimeMultiplierMin,
           mainStartLifetimeMultiplierMax);
    METHODS(RebuildCannons, ClearSpawnedCannons, FireOnce, StartFiring, StopFiring);
}

// ---- The ring
void BackgroundAAParticleController::OnStarted() {
    if (rebuildOnStart) RebuildCannons();
    // This has to follow the rebuild, which stops any running loop.
    if (autoFire) StartFiring();
}

void BackgroundAAParticleController::ClearSpawnedCannons() {
    StopFiring();
    for (Canon& canon : _canons)
        if (canon.MainParticles) World::Destroy(canon.MainParticles->Obj());
    _canons.clear();
    sequentialIndex = -1;
}

void BackgroundAAParticleController::RebuildCannons() {
    ClearSpawnedCannons();
    if (!aaCanonPrefab)
        return LogWarning(*this, "BackgroundAAParticleController: AA canon prefab is not assigned.");
    for (int i = 0; i < canonCount; ++i) {
        // Spreads the guns evenly: with 8 guns and no start angle, gun 2 stands at 90 degrees, on
        // the +X side.
        float angle = (360.f * float(i) / float(canonCount) + startAngleDegrees) * kRadians;
        Vec3 place = Obj().Position() + Vec3{std::sin(angle), 0, std::cos(angle)} * spawnRadius;
        SceneObject& canon = aaCanonPrefab->Instantiate(
            place, alignYawToCenter ? BuildCenterFacingRotation(place) : Quat{}, &Obj());
        auto particles = canon.GetComponent<ParticleSystem>();
        // A prefab without a particle system is dropped, so _canons can hold fewer than canonCount
        // guns.
        if (!particles) {
            LogWarning(canon,
                       "BackgroundAAParticleController: Spawned prefab has no ParticleSystem on root: {0}",
                       canon.Name);
            World::Destroy(canon);
            continue;
        }
        particles->Stop();
        particles->Clear();
        _canons.push_back({particles, canon.Rotation(), particles->Lifetime});
    }
}

// Forward ends up pointing upwards and the local up axis along the ring. Local X then lies on the
// line to the centre, so the jitter in Fire leans the shot along the ring.
Quat BackgroundAAParticleController::BuildCenterFacingRotation(Vec3 position) const {
    constexpr Vec3 kUp{0, 1, 0}, kForward{0, 0, 1};
    Vec3 inward = Normalized(DirectionOr(Obj().Position() - position, Obj().Right()));
    Vec3 up = std::fabs(Dot(inward, kUp)) > 0.999f ? DirectionOr(Obj().Forward(), kForward) : kUp;
    Vec3 along = DirectionOr(Cross(up, inward), kForward);
    return LookRotation(DirectionOr(Cross(inward, along), kForward), along);
}

// ---- Shots
void BackgroundAAParticleController::StartFiring() {
    // The handle check keeps a second loop from running beside the first.
    if (!fireLoopRoutine) StartRoutine(fireLoopRoutine, FireLoop());
}

Routine BackgroundAAParticleController::FireLoop() {
    for (;;) {
        FireOnce();
        co_await Seconds{std::max(Random::Range(fireIntervalMin, fireIntervalMax), 0.f)};
    }
}

void BackgroundAAParticleController::FireOnce() {
    if (Canon* canon = ChooseReady()) Fire(*canon);
}

BackgroundAAParticleController::Canon* BackgroundAAParticleController::ChooseReady() {
    std::vector<int> ready;
    for (size_t i = 0; i < _canons.size(); ++i) {
        const Canon& canon = _canons[i];
        if (canon.MainParticles && !canon.MainParticles->IsAlive() &&
            (!fireOnlyVisibleCannons || IsVisible(canon)))
            ready.push_back(int(i));
    }
    if (ready.empty()) return nullptr;
    if (randomCanonOrder) return &_canons[size_t(Random::Pick(ready))];
    // Takes the next ready gun after the last one fired, and wraps around. With 1, 4 and 6 ready,
    // 4 is followed by 6, and 6 by 1. This needs ready in ascending order, as the loop above fills
    // it.
    auto next = std::upper_bound(ready.begin(), ready.end(), sequentialIndex);
    sequentialIndex = next == ready.end() ? ready.front() : *next;
    return &_canons[size_t(sequentialIndex)];
}

bool BackgroundAAParticleController::IsVisible(const Canon& canon) const {
    const Camera* camera = visibilityCamera ? visibilityCamera.Get() : Camera::Main();
    // Without a camera every gun counts as visible, so firing goes on.
    if (!camera) return true;
    Vec3 seen = camera->ToScreen(canon.MainParticles->Obj().Position());
    auto isWithin = [&](float at, float size) {
        // With a padding of 0.05 and a width of 1920, positions from -96 to 2016 count as inside.
        return at >= -viewportPadding * size && at <= (1 + viewportPadding) * size;
    };
    Vec2 screen = Ui::Screen;
    return seen.z > 0 && isWithin(seen.x, screen.x) && isWithin(seen.y, screen.y);
}

void BackgroundAAParticleController::Fire(Canon& canon) {
    ParticleSystem& shot = *canon.MainParticles;
    // Starts from the recorded rotation, as the lifetime below does, so the variations never add
    // up from shot to shot.
    shot.Obj().SetRotation(canon.BaseRotation * AxisAngle({1, 0, 0}, Random::Range(-xAimJitter, xAimJitter)));
    if (randomizeMainDuration) shot.Duration = Random::Range(mainDurationMin, mainDurationMax);
    float longer = randomizeMainStartLifetimeMultiplier
                       ? Random::Range(mainStartLifetimeMultiplierMin, mainStartLifetimeMultiplierMax)
                       : 1;
    shot.Lifetime = canon.BaseStartLifetime * longer;
    shot.PlayAlone();
}
