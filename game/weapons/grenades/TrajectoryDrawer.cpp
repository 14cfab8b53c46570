#include "game/weapons/grenades/TrajectoryDrawer.h"

#include "engine/physics/Physics.h"

static bool IsBlocked(Vec3 from, Vec3 to, uint32_t ignoredLayers) {
    return bool(
        Physics::Ray(from, to - from, Length(to - from), {.Layers = ~ignoredLayers, .Triggers = false}));
}

Vec3 TrajectoryDrawer::GetTPoint(Vec3 start, Vec3 direction, float force, float time) {
    return GetTPoint2(start, Normalized(direction) * force, time);
}

Vec3 TrajectoryDrawer::GetTPoint2(Vec3 start, Vec3 velocity, float time) {
    return start + velocity * time + Physics::Gravity() * (0.5f * time * time);
}

void TrajectoryDrawer::GetTrajectory(Vec3 start, Vec3 direction, float force,
                                     std::vector<Vec3>& points) const {
    for (size_t i = 0; i < points.size(); ++i)
        points[i] = GetTPoint(start, direction, force, float(i) * PointTimeInterval);
}

int TrajectoryDrawer::Cast(Vec3 start, Vec3 direction, float force, std::vector<Vec3>& points,
                           uint32_t ignoredLayers) const {
    int count = int(points.size());
    for (int i = 0; i < count; ++i) {
        points[size_t(i)] = GetTPoint(start, direction, force, float(i) * PointTimeInterval);
        Vec3 later = GetTPoint(start, direction, force, float(i + 2) * PointTimeInterval);
        if (IsBlocked(points[size_t(i)], later, ignoredLayers)) return std::min(i + 1, count - 1);
    }
    return count;
}

int TrajectoryDrawer::CastToTarget(Vec3 start, Vec3 target, float force, std::vector<Vec3>& points,
                                   uint32_t ignoredLayers) const {
    float flight = Divide(Length(target - start), force);
    if (flight <= 0) return 0;
    Vec3 velocity = (target - start - Physics::Gravity() * (0.5f * flight * flight)) * (1 / flight);
    int count = int(points.size());
    for (int i = 0; i < count; ++i) {
        points[size_t(i)] = GetTPoint2(start, velocity, float(i) * PointTimeInterval);
        Vec3 next = GetTPoint2(start, velocity, float(i + 1) * PointTimeInterval);
        Vec3 later = GetTPoint2(start, velocity, float(i + 2) * PointTimeInterval);
        if (IsBlocked(next, later, ignoredLayers)) return std::min(i + 1, count - 1);
    }
    return count;
}

Vec3 TrajectoryDrawer::FindTargetPoint(Vec3 start, Vec3 direction, float maxDistance,
                                       uint32_t ignoredLayers) {
    auto hit = Physics::Ray(start, direction, maxDistance, {.Layers = ~ignoredLayers, .Triggers = false});
    return hit ? hit->Point : start + Normalized(direction) * maxDistance;
}

void TrajectoryDrawer::DrawTrajectory(LineRenderer& line, const std::vector<Vec3>& points, int count) {
    size_t drawn = count < 0 ? points.size() : std::min(size_t(count), points.size());
    line.Points.assign(points.begin(), points.begin() + ptrdiff_t(drawn));
}

void TrajectoryDrawer::DrawTrajectory(Vec3 start, Vec3 direction, float force, int points,
                                      LineRenderer& line) const {
    line.Points.resize(size_t(std::max(points, 0)));
    GetTrajectory(start, direction, force, line.Points);
}
