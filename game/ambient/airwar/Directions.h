// Direction helpers for the air war above a level.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/math/Random.h"

// The direction of `v`, or `otherwise` if `v` is too short to have one.
inline Vec3 DirectionOr(Vec3 v, Vec3 otherwise) {
    return Dot(v, v) < 1e-4f ? otherwise : Normalized(v);
}
// Turns a direction toward another one by at most `degrees`.
inline Vec3 TurnDirection(Vec3 from, Vec3 to, float degrees) {
    return Rotate(TurnToward({}, FromTo(from, to), degrees), from);
}
inline float RandomSide() {  // -1 or 1
    return Random::Chance(0.5f) ? -1.f : 1.f;
}

// The player's position and directions, as if the view were level.
struct HorizontalView {
    explicit HorizontalView(const SceneObject& player)
        : Position(player.Position()),
          Forward(DirectionOr(Flat(player.Forward()), {0, 0, 1})),
          Right(DirectionOr(Cross({0, 1, 0}, Forward), {1, 0, 0})) {}

    Vec3 Point(float right, float up, float ahead) const {
        return Position + Right * right + Vec3{0, up, 0} + Forward * ahead;
    }

    Vec3 Position, Forward, Right;
};
