/*
 * Compares fallen bodies and dropped things with where they were at the previous check. Each pass
 * builds a new map and puts it in place of the old one, so objects that are gone drop out by
 * themselves. Both checks stop at their first report, and the maps then keep the earlier places.
 */
#include "game/dev/watch/FallenWatch.h"

#include "engine/animation/Ragdoll.h"
#include "engine/physics/Physics.h"
#include "game/core/Layers.h"

static constexpr double kLongestFall = 20;  // seconds
static constexpr float kStill = 0.02f;      // metres between two checks
static constexpr float kDeep = 0.3f, kAside = 0.5f;

void FallenWatch::Look(const Say& say) {
    LookAtBodies(say);
    LookAtThings(say);
}

void FallenWatch::LookAtBodies(const Say& say) {
    std::map<const SceneObject*, Body> bodies;
    for (const Ref<Ragdoll>& ragdoll : World::FindAll<Ragdoll>()) {
        if (!ragdoll->IsFallen()) continue;
        const SceneObject& owner = ragdoll->Obj();
        auto known = _bodies.find(&owner);
        // A body seen for the first time starts its clock now; a known one keeps the time of its
        // last rest, from which the longest fall is counted.
        Body& body = bodies[&owner] = {known == _bodies.end() ? Time::Now : known->second.LastRest};
        if (!ragdoll->IsAtRest()) {
            if (Time::Now - body.LastRest > kLongestFall) say(owner, "doesn't come to rest");
            continue;
        }
        body.LastRest = Time::Now;
        for (const Ref<Rigidbody>& limb : ragdoll->Limbs)  // the body may be carried along by something
            if (limb) body.Limbs.push_back(InversePoint(owner.World(), limb->Obj().Position()));
        // Limbs are compared only between two checks at rest. After a check in mid-fall the old
        // list is empty, so the sizes differ.
        if (known == _bodies.end() || known->second.Limbs.size() != body.Limbs.size()) continue;
        for (size_t i = 0; i < body.Limbs.size(); ++i)
            if (Length(body.Limbs[i] - known->second.Limbs[i]) > kStill)
                return say(owner, "moves, but is dead");
    }
    _bodies = std::move(bodies);
}

// Whether a floor that was below the thing is above it now.
static bool HasSunk(Vec3 before, Vec3 now) {
    if (before.y - now.y < kDeep || Length(Flat(now - before)) > kAside) return false;
    // Looks for a floor between the old height and the new one. From 1.05 down to 0.5, a floor at
    // 0.9 is 0.4 above the thing and counts; one at 0.7 is only 0.2 above it and doesn't.
    auto isDeepBelow = [&](Vec3 from) {
        auto floor = Physics::Ray(from, {0, -1, 0}, from.y - now.y, {.Triggers = false, .Bodies = false});
        return floor && floor->Point.y - now.y > kDeep;
    };
    Vec3 up{0, 0.05f, 0};  // if it was already deeper, something is driving through it
    // The floor must be there both at the old place and at the new one, so that a thing which
    // drops over an edge isn't reported.
    return isDeepBelow(before + up) && isDeepBelow(Vec3{now.x, before.y, now.z} + up);
}

void FallenWatch::LookAtThings(const Say& say) {
    std::map<const SceneObject*, Vec3> things;
    for (const Ref<Rigidbody>& body : World::FindAll<Rigidbody>()) {
        const SceneObject& thing = body->Obj();
        if (body->IsKinematic || thing.Layer != Layers::Dropped) continue;
        things[&thing] = thing.Position();
        if (auto known = _things.find(&thing);
            known != _things.end() && HasSunk(known->second, thing.Position()))
            return say(thing, "sinks into the ground");
    }
    _things = std::move(things);
}
