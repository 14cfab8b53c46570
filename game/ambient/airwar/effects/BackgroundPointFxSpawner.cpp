/*
 * Plays one of several effects at a random spot around the object, either by timer while the
 * player is near or once on an outside event. OnFrame first advances the entries, then decides
 * whether a new one is due. PlayOnce takes an idle entry, finds a pose and starts it. It returns
 * false if either is lacking, and its callers then leave their deadline or once-only flag as it
 * was, so the attempt can be repeated.
 */
#include "game/ambient/airwar/effects/BackgroundPointFxSpawner.h"

#include "game/ambient/airwar/Directions.h"

DESCRIBE(BackgroundPointFxSpawner) {
    FIELDS(aircraftCoordinator, autoPlay, eventActivationMode, activationRadius, useHorizontalDistance,
           triggerImmediatelyOnEnter, triggerOnlyOnceOnEnter, intervalMin, intervalMax, effectStartDelay,
           onMainExplosion, placementRadius, useHorizontalPlacementOffset, useSurfaceRaycast,
           raycastLocalDirection, raycastStartOffset, raycastDistance, surfaceMask, hitsTriggers,
           requireSurfaceHit, alignUpToSurfaceNormal, surfaceNormalOffset, deactivateEffectRootWhenIdle,
           effects);
    METHODS(PlayOnceNow, ActivateOnceFromEvent, StopAllEffectsNow);
}

// ---- When
void BackgroundPointFxSpawner::OnCreated() {
    StopAllEffects(true);
    ScheduleNextPlay();
}

void BackgroundPointFxSpawner::OnDisabled() {
    StopAllEffects(true);
    // A player who is still inside on the next enabling counts as entering again. The once-only
    // flags are kept, so those triggers don't repeat.
    wasPlayerInRadius = false;
}

void BackgroundPointFxSpawner::OnFrame() {
    // This comes before the returns below, because a running effect must finish even when the
    // player has left or autoPlay is off.
    for (PointFxEntry& effect : effects) effect.UpdateIdleState(deactivateEffectRootWhenIdle);
    if (!autoPlay || eventActivationMode || (triggerOnlyOnceOnEnter && hasTriggeredOnceOnEnter)) return;
    // The old value is swapped out before the return, so leaving is noticed too and the next entry
    // is recognised.
    bool isInRadius = IsPlayerInRadius(), wasInRadius = std::exchange(wasPlayerInRadius, isInRadius);
    if (!isInRadius) return;
    if (!wasInRadius && (triggerImmediatelyOnEnter || triggerOnlyOnceOnEnter)) nextPlayTime = Time::Now;
    if (Time::Now < nextPlayTime || !PlayOnce()) return;
    if (triggerOnlyOnceOnEnter) hasTriggeredOnceOnEnter = true;
    else ScheduleNextPlay();
}

void BackgroundPointFxSpawner::ScheduleNextPlay() {
    nextPlayTime = Time::Now + Random::Range(intervalMin, intervalMax);
}

bool BackgroundPointFxSpawner::IsPlayerInRadius() const {
    Ref<SceneObject> player = aircraftCoordinator ? aircraftCoordinator->PlayerTransform() : nullptr;
    // An unknown player counts as being outside.
    if (!player) return false;
    Vec3 way = player->Position() - Obj().Position();
    return Length(useHorizontalDistance ? Flat(way) : way) <= std::max(activationRadius, 0.f);
}

void BackgroundPointFxSpawner::ActivateOnceFromEvent() {
    if (eventActivationMode && !hasTriggeredEventActivation) hasTriggeredEventActivation = PlayOnce();
}

void BackgroundPointFxSpawner::StopAllEffects(bool clearParticles) {
    for (PointFxEntry& effect : effects) effect.Stop(clearParticles, deactivateEffectRootWhenIdle);
}

// ---- Where
bool BackgroundPointFxSpawner::PlayOnce() {
    PointFxEntry* effect = GetReadyEffect();
    auto place = effect ? TryBuildPlacementPose() : std::nullopt;
    if (!place) return false;
    // The root is moved before it is switched on, so nothing shows at the place of the last
    // strike.
    effect->root->SetPose(*place);
    effect->root->SetActive(true);
    Ref<BackgroundPointFxSpawner> self = this;
    // The entry keeps this callback until the delay is over; stopping the entry first discards it.
    effect->Play(std::max(effectStartDelay, 0.f), [self] { self->onMainExplosion.Invoke(); });
    return true;
}

PointFxEntry* BackgroundPointFxSpawner::GetReadyEffect() {
    // The search starts at random and goes round once: with 4 entries and a start of 3 it tries 3,
    // 0, 1, 2. An empty list gives null.
    size_t count = effects.size(), start = size_t(Random::Range(0, int(count)));
    for (size_t i = 0; i < count; ++i)
        if (PointFxEntry& effect = effects[(start + i) % count]; effect.IsReady()) return &effect;
    return nullptr;
}

Vec3 BackgroundPointFxSpawner::BuildRandomPlacementCenter() const {
    Vec2 offset = Random::InDisc() * std::max(placementRadius, 0.f);
    return Obj().Position() + (useHorizontalPlacementOffset
                                   ? Vec3{offset.x, 0, offset.y}
                                   : Obj().Right() * offset.x + Obj().Up() * offset.y);
}

std::optional<Pose> BackgroundPointFxSpawner::TryBuildPlacementPose() const {
    Vec3 centre = BuildRandomPlacementCenter();
    if (!useSurfaceRaycast) return Pose{centre, Obj().Rotation()};
    Vec3 direction = DirectionOr(Rotate(Obj().Rotation(), raycastLocalDirection), {0, -1, 0});
    // The ray starts behind the centre, so it also finds surfaces above it. Its length counts from
    // there: 12 back and 60 long reaches 48 past the centre.
    auto hit = Physics::Ray(
        centre - direction * std::max(raycastStartOffset, 0.f), direction, std::max(raycastDistance, 0.01f),
        {.Layers = surfaceMask.empty() ? kAllLayers : LayerBits(surfaceMask), .Triggers = hitsTriggers});
    // With requireSurfaceHit a miss cancels the strike, and the next attempt draws another point.
    // Otherwise the effect plays in the air at the centre.
    if (!hit) return requireSurfaceHit ? std::nullopt : std::optional(Pose{centre, Obj().Rotation()});
    return Pose{hit->Point + hit->Normal * surfaceNormalOffset,
                alignUpToSurfaceNormal ? BuildSurfaceAlignedRotation(hit->Normal) : Obj().Rotation()};
}

Quat BackgroundPointFxSpawner::BuildSurfaceAlignedRotation(Vec3 normal) const {
    Vec3 up = DirectionOr(normal, {0, 1, 0});
    for (Vec3 wanted : {Obj().Forward(), Obj().Right()}) {  // at least one isn't parallel to the normal
        // Projecting onto the surface keeps the object's heading. If it faces a wall squarely,
        // nothing of Forward is left and Right is used.
        Vec3 ahead = wanted - up * Dot(wanted, up);
        if (Dot(ahead, ahead) >= 1e-4f) return LookRotation(ahead, up);
    }
    return Obj().Rotation();
}
