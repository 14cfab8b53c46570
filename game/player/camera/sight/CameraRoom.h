// How much room the player's camera has behind him, now and along the path that he runs. Before a wall comes
// between them, the camera swings round him to where it still sees him, or comes nearer.
#pragma once
#include <array>

#include "engine/physics/Physics.h"

class Humanoid;

class CameraRoom {
public:
    // Call this once in each frame, before the rest. `late`: seconds by which the camera lags behind him
    void LookAhead(const Humanoid& who, Vec3 neck, float late, uint32_t walls);

    // Both vectors start at his neck. `way`: to the camera; `offset`: to where it would like to be. Returns
    // how many degrees it has to swing round him from there.
    float FindSwing(Vec3 way, Vec3 offset);
    float StepIn(Vec3 way);                    // metres that the camera may go from his neck along `way`
    Vec3 StepAside(Vec3 eye, Vec3 way) const;  // as much of `way` as walls allow

private:
    static constexpr int kSteps = 11;
    static constexpr float kStep = 0.1f;  // seconds
    using Rooms = std::array<float, kSteps>;

    // Moving bodies, such as a dropped magazine or a passing guard, don't count as walls.
    QueryFilter Walls() const { return {.Layers = _walls, .Triggers = false, .Bodies = false}; }
    bool IsInWall(Vec3 eye, float radius) const;
    float Free(Vec3 neck, Vec3 way) const;
    Rooms FindRooms(Vec3 way, Vec3 goal, bool roughly) const;
    float Blocked(Vec3 way, Vec3 goal) const;
    float Backward(Vec3 goal) const;
    Vec3 Swung(Vec3 offset, float swing) const;

    std::array<Vec3, kSteps> _necks;  // his neck now and after each step
    Vec3 _lag;                        // from him to where the camera lags behind
    uint32_t _walls = 0;
    bool _runs = false;
    float _room = kNoLimit, _swing = 0;
    Vec3 _goal;
    double _nextLook = 0;
};
