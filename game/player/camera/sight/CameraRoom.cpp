#include "game/player/camera/sight/CameraRoom.h"

#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/motion/HumanoidMotion.h"
#include "game/player/camera/sight/CoverFade.h"

static constexpr float kBall = 0.2f, kEye = 0.08f, kRay = 0.01f;  // metres that the camera keeps from walls
static constexpr float kWayOut = 5, kWayIn = 6, kHurry = 10;      // metres a second
static constexpr float kSwingTime = 1.1f;                         // seconds that a swing takes

static Quat Turn(float degrees) {
    return Euler({0, degrees, 0});
}
// Swings from `way` to `goal` round him, not through him.
static Vec3 Between(Vec3 way, Vec3 goal, float t) {
    float angle = SignedAngle(Flat(way), Flat(goal));
    return Lerp(Rotate(Turn(angle * t), way), Rotate(Turn(angle * (t - 1)), goal), t);
}

void CameraRoom::LookAhead(const Humanoid& who, Vec3 neck, float late, uint32_t walls) {
    _walls = walls;
    _runs = who.Motion->IsMoving() && !(who.Cover() && who.Cover()->InCover());
    for (int i = 0; i < kSteps; ++i)
        _necks[size_t(i)] = neck + who.Motion->PlaceIn(float(i) * kStep) - who.Obj().Position();
    _lag = _runs ? who.Motion->Velocity() * -late : Vec3{};
}

bool CameraRoom::IsInWall(Vec3 eye, float radius) const {
    std::array<Collider*, 16> near;
    size_t count = Physics::Overlap(eye, radius, near, Walls());
    return std::any_of(near.begin(), near.begin() + count,
                       [](Collider* it) { return !CoverFade::FindFading(*it); });
}

float CameraRoom::Free(Vec3 neck, Vec3 way) const {
    auto wall = CoverFade::FindWall(neck, kBall, way, Walls());
    if (!wall)
        wall = CoverFade::FindWall(neck, kRay, way, Walls());  // the ball misses a wall that he leans on
    return wall ? std::max(wall->Distance - kBall / 2, 0.f) : kNoLimit;
}

// The room now and after each step while the camera swings to `goal`. `roughly`: checks every second step,
// which is enough for choosing a goal. Otherwise, obstacles that hide him only for a moment and don't touch
// the camera are ignored: coming nearer at each post would be worse.
CameraRoom::Rooms CameraRoom::FindRooms(Vec3 way, Vec3 goal, bool roughly) const {
    const int stride = roughly ? 2 : 1, moment = roughly ? 0 : 5;  // steps
    Rooms rooms;
    int blocked = 0;
    bool touches = false;
    auto passOver = [&](int end) {
        if (blocked < moment && !touches) std::fill_n(rooms.begin() + end - blocked, blocked, kNoLimit);
        blocked = 0;
        touches = false;
    };
    for (int i = 0; i < kSteps; ++i) {
        float& room = rooms[size_t(i)];
        if (i % stride == 0) {
            Vec3 neck = _necks[size_t(i)];
            Vec3 then = Between(way, goal, SmoothStep(float(i) * kStep / kSwingTime));
            room = Free(neck, then);
            touches = touches || (room < kNoLimit && IsInWall(neck + then, kBall));
        } else {
            room = rooms[size_t(i - 1)];
        }
        if (room < kNoLimit) ++blocked;
        else passOver(i);
    }
    passOver(kSteps);
    return rooms;
}

// ---- Swinging round him
Vec3 CameraRoom::Swung(Vec3 offset, float swing) const {
    Vec3 place = Rotate(Turn(swing), offset), back = Normalized(Flat(place));
    return place + back * std::max(Dot(_lag, back), 0.f);
}

float CameraRoom::Blocked(Vec3 way, Vec3 goal) const {
    float blocked = 0, far = Length(goal);
    for (float room : FindRooms(way, goal, true)) blocked += 1 - std::min(room / far, 1.f);
    return blocked / kSteps;
}

// Degrees by which he would run too much towards the camera.
float CameraRoom::Backward(Vec3 goal) const {
    constexpr float kAcross = 50, kShort = 1.5f;
    Vec3 run = Flat(_necks.back() - _necks.front());
    return Length(run) < kShort ? 0 : std::max(Angle(run, Flat(goal) * -1) - kAcross, 0.f);
}

float CameraRoom::FindSwing(Vec3 way, Vec3 offset) {
    constexpr float kEvery = 0.1f;                     // seconds
    constexpr float kStepAside = 20, kFarthest = 120;  // degrees
    // Costs: kWall for a wall all the way, the others for each degree.
    constexpr float kWall = 8, kAside = 0.4f / 90, kOther = 0.8f / 90, kBackward = 2.f / 90;
    if (!_runs) _swing = 0;
    if (_runs && Time::Now >= _nextLook) {
        _nextLook = Time::Now + kEvery;
        float best = _swing, least = kNoLimit;
        auto consider = [&](float swing) {
            Vec3 goal = Swung(offset, swing);
            float cost =
                std::fabs(swing) * kAside + std::fabs(swing - _swing) * kOther + Backward(goal) * kBackward;
            if (cost < least) cost += Blocked(way, goal) * kWall;
            if (cost >= least) return;
            least = cost;
            best = swing;
        };
        consider(_swing);
        for (float swing = -kFarthest; swing <= kFarthest; swing += kStepAside) consider(swing);
        _swing = best;
    }
    _goal = Swung(offset, _swing);
    return _swing;
}

// ---- Coming nearer
// A wall that is about to come between them brings the camera nearer in time; one that is there, at once.
float CameraRoom::StepIn(Vec3 way) {
    constexpr int kEarly = 3;  // steps
    float far = Length(way), before = std::min(_room, far), soon = kNoLimit;
    Rooms rooms = FindRooms(way, _goal, false);
    for (int i = 1; i < kSteps; ++i)
        soon = std::min(soon, rooms[size_t(i)] + kWayIn * kStep * float(std::max(i - kEarly, 0)));
    _room = std::min(before + kWayOut * Time::Delta, far);
    if (soon < _room) _room = std::max(soon, before - kHurry * Time::Delta);
    float wall = Free(_necks[0], way);
    if (before < wall + kBall) _room = std::min(_room, wall);  // the camera doesn't go out through walls
    if (rooms[0] >= _room) return _room;
    bool onlyTouches = !IsInWall(_necks[0] + way * (_room / far), kEye) &&
                       !CoverFade::FindWall(_necks[0], kRay, way * (_room / far), Walls());
    float sooner = onlyTouches ? std::max(rooms[0], before - kHurry * Time::Delta) : rooms[0];
    return _room = std::min(_room, sooner);
}

Vec3 CameraRoom::StepAside(Vec3 eye, Vec3 way) const {
    float far = Length(way);
    return far > 0 ? way * std::min(Free(eye, way) / far, 1.f) : way;
}
