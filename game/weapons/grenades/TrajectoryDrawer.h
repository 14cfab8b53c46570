// Computes the path of a thrown object, point by point, and draws it as a line.
#pragma once
#include "engine/render/effects/LineRenderer.h"

class TrajectoryDrawer {
public:
    float PointTimeInterval = 0.05f;  // seconds from point to point

    // The object's position after a time, thrown in a direction with a speed.
    static Vec3 GetTPoint(Vec3 start, Vec3 direction, float force, float time);
    static Vec3 GetTPoint2(Vec3 start, Vec3 velocity, float time);
    void GetTrajectory(Vec3 start, Vec3 direction, float force, std::vector<Vec3>& points) const;

    // Fills `points` and returns how many lead to the first obstacle, or all of them if there is none.
    int Cast(Vec3 start, Vec3 direction, float force, std::vector<Vec3>& points,
             uint32_t ignoredLayers) const;
    // The same for a throw that passes through the target.
    int CastToTarget(Vec3 start, Vec3 target, float force, std::vector<Vec3>& points,
                     uint32_t ignoredLayers) const;
    static Vec3 FindTargetPoint(Vec3 start, Vec3 direction, float maxDistance, uint32_t ignoredLayers);

    static void DrawTrajectory(LineRenderer&, const std::vector<Vec3>& points, int count = -1);  // -1: all
    void DrawTrajectory(Vec3 start, Vec3 direction, float force, int points, LineRenderer&) const;
};
