#include "engine/animation/JiggleJoint.h"

#include "engine/core/time/Time.h"

namespace eng {

DESCRIBE(JiggleJoint) {
    FIELDS(CentreOfMass, Damping, Gravity);
}

static constexpr float kLongestStep = 1 / 120.f;  // seconds; a short pendulum is quick
static constexpr float kLongestWay = 1;           // metres in a frame; beyond, it was teleported
static constexpr float kFastest = 10;             // metres per second

void JiggleJoint::OnLateFrame() {
    Vec3 ring = Obj().Position();
    float length = Length(CentreOfMass);
    if (length <= 0 || Time::Delta <= 0) return;
    if (!_isHanging || SquaredDistance(ring, _ring) > kLongestWay * kLongestWay) {
        _isHanging = true;
        _ring = ring;
        _mass = ring - Vec3{0, length, 0};
        _velocity = {};
    }
    int steps = std::clamp(int(std::ceil(Time::Delta / kLongestStep)), 1, 24);
    Vec3 from = _ring;
    for (int i = 1; i <= steps; ++i)
        Swing(Lerp(from, ring, float(i) / float(steps)), length, Time::Delta / float(steps));
    Vec3 hangs = Rotate(Obj().Rotation(), CentreOfMass);
    Obj().SetRotation(FromTo(hangs, _mass - ring) * Obj().Rotation());
}

void JiggleJoint::Swing(Vec3 ring, float length, float seconds) {
    _velocity = (_velocity - Vec3{0, Gravity * seconds, 0}) * std::exp(-Damping * seconds);
    Vec3 way = Normalized(_mass + _velocity * seconds - ring);
    Vec3 mass = ring + (way == Vec3{} ? Vec3{0, -1, 0} : way) * length;
    _velocity = (mass - _mass) * (1 / seconds);
    float speed = Length(_velocity);
    if (speed > kFastest) _velocity = _velocity * (kFastest / speed);
    _mass = mass;
    _ring = ring;
}

}  // namespace eng
