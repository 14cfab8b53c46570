#include "game/characters/ik/LastSteps.h"

static constexpr float kReach = 0.35f;         // metres that a standing foot may stay behind the body
static constexpr float kShortestStep = 0.24f;  // seconds
static constexpr float kRelease = 0.2f;        // seconds in which the animation takes the feet back
static constexpr float kThere = 0.02f;         // metres between a foot's place and its animated place

static float Distance(const Pose& a, const Pose& b) {
    return Length(Flat(a.Position - b.Position));
}

void LastSteps::Begin(const Feet& now, const Feet& end, Vec3 velocity, float seconds) {
    _left = {now.Left, end.Left};
    _right = {now.Right, end.Right};
    _time = 0;
    _share = 1;
    _isEnding = false;

    // The foot that is further ahead lands first. The other one pushes off once the body has passed it.
    Vec3 way = Normalized(Flat(velocity));
    bool isLeftAhead = Dot(now.Left.Position - now.Right.Position, way) > 0;
    if (way == Vec3{}) isLeftAhead = Distance(now.Left, end.Left) > Distance(now.Right, end.Right);
    Step &first = isLeftAhead ? _left : _right, &second = isLeftAhead ? _right : _left;
    first.End = std::max(seconds * 0.62f, kShortestStep);
    float speed = Length(Flat(velocity));
    second.Begin = speed > 1 ? std::min(kReach / speed, first.End) : first.End;
    second.End = std::max(seconds, second.Begin + kShortestStep);
}

Pose LastSteps::Step::At(float time) const {
    float rest = 1 - std::max(Progress(time - Begin, End - Begin), 0.f);
    float part = 1 - rest * rest;  // the foot starts at the body's speed and has none left when it lands
    Pose place{Lerp(From.Position, To.Position, part), Slerp(From.Rotation, To.Rotation, part)};
    float lift = std::min(Distance(From, To) * 0.3f, 0.14f);
    place.Position.y += lift * std::sin(part * 180 * kRadians);
    return place;
}

void LastSteps::Advance(float seconds, const Feet& animated) {
    _time += seconds;
    bool haveLanded = _time >= std::max(_left.End, _right.End);
    bool isThere = Distance(animated.Left, _left.To) < kThere && Distance(animated.Right, _right.To) < kThere;
    if (haveLanded && isThere) _isEnding = true;
    if (_isEnding) _share = std::max(_share - seconds / kRelease, 0.f);
}

LastSteps::Feet LastSteps::Places(const Feet& animated) const {
    auto mix = [&](const Pose& motion, const Pose& step) {
        return Pose{Lerp(motion.Position, step.Position, _share),
                    Slerp(motion.Rotation, step.Rotation, _share)};
    };
    return {mix(animated.Left, _left.At(_time)), mix(animated.Right, _right.At(_time))};
}
