/*
 * Samples the ground under the vehicle each frame, fits a plane to it, and lets height, climb and
 * bank glide towards that plane. The horizontal place and the heading stay as the driving
 * components left them. The smoothed state carries over between frames and is dropped after
 * enabling or a jump.
 */
#include "engine/physics/GroundFollower.h"

#include "engine/physics/Physics.h"

namespace eng {

DESCRIBE(GroundFollower) {
    FIELDS(Base, Reach, Softness, Hull);
    ORDER(50);  // after all components that drive
}

// Uses six rays: with rays only at the corners, a hump between them would come through the vehicle's floor.
GroundFollower::Stand GroundFollower::FindGround(Vec3 ahead, Vec3 right) const {
    constexpr Vec2 places[] = {{-0.5f, 0.5f}, {0.5f, 0.5f},   {-0.5f, 0},
                               {0.5f, 0},     {-0.5f, -0.5f}, {0.5f, -0.5f}};
    Vec3 at = Obj().Position();
    std::optional<float> heights[std::size(places)];
    float sum = 0;
    int count = 0;
    for (size_t i = 0; i < std::size(places); ++i) {
        Vec3 from = at + right * (places[i].x * Base.x) + ahead * (places[i].y * Base.y);
        auto hit = Physics::Ray(from + Vec3{0, Reach, 0}, {0, -1, 0}, Reach * 2,
                                {.Triggers = false, .Bodies = false, .Except = &Obj()});
        if (hit) {
            heights[i] = hit->Point.y;
            sum += hit->Point.y;
            ++count;
        }
    }
    Stand stand{.Height = count ? sum / float(count) : at.y};
    for (size_t i = 0; i < std::size(places); ++i) {
        float above = heights[i].value_or(stand.Height) - stand.Height;
        // Slope of the least-squares plane: the squares of the six y places add up to 1, those of
        // x to 1.5, hence the 2/3 below. With Base.y 3.2, front hits 0.16 above the mean and rear
        // ones 0.16 below give 0.32 / 3.2 = 0.1. A ray without a hit adds nothing.
        stand.Climb += Divide(above * places[i].y, Base.y);
        stand.Bank += Divide(above * places[i].x * 2 / 3, Base.x);
    }
    float out = 0;  // how far ground sticks out of the plane through all six points
    for (size_t i = 0; i < std::size(places); ++i)
        if (heights[i])
            out = std::max(out, *heights[i] - stand.Height - stand.Climb * places[i].y * Base.y -
                                    stand.Bank * places[i].x * Base.x);
    // Raised by the largest excess, the plane lies on or above every hit.
    stand.Height += out;
    return stand;
}

void GroundFollower::OnFrame() {
    // Without a Hull the object still has last frame's tilt, so only its level heading counts.
    Vec3 ahead = Normalized(Flat(Obj().Forward())), right = Cross({0, 1, 0}, ahead);
    if (ahead == Vec3{}) return;
    Stand goal = FindGround(ahead, right);
    Vec3 at = Obj().Position();
    bool hasJumped = Length(Flat(at - _last)) > std::max(Base.y, 1.f);
    // The exchange stands first so that the flag is set in every case; until then _last means
    // nothing.
    if (!std::exchange(_isPlaced, true) || hasJumped) {
        _now = goal;
        _speed = {};
    } else {
        auto follow = [&](float Stand::*value) {
            _now.*value = SmoothDamp(_now.*value, goal.*value, _speed.*value, Softness, Time::Delta);
        };
        follow(&Stand::Height);
        follow(&Stand::Climb);
        follow(&Stand::Bank);
    }
    _last = {at.x, _now.Height, at.z};
    Obj().SetPosition(_last);
    // Both vectors lie in the sloping plane, so their cross product is its upward normal.
    Vec3 forward = ahead + Vec3{0, _now.Climb, 0}, side = right + Vec3{0, _now.Bank, 0};
    (Hull ? *Hull : Obj()).SetRotation(LookRotation(forward, Cross(forward, side)));
}

}  // namespace eng
