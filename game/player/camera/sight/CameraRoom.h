// How much room the player's camera has behind him, now and on the way that he runs. Before a wall comes
// between them it swings round him to where it still sees him, or comes nearer.
#pragma once
#include <array>

#include "engine/physics/Physics.h"

class Humanoid;

class CameraRoom {
public:
    // Once in each frame, before the rest. `late`: seconds that the camera follows behind him
    void LookAhead(const Humanoid& who, Vec3 neck, float late, uint32_t walls);

    // Both count from his neck. `way`: to the camera; `offset`: to where it would like to be. Says how far
    // round him it has to go from there, in degrees.
    float FindSwing(Vec3 way, Vec3 offset);
    float StepIn(Vec3 way);                    // metres that the camera may go from his neck along that way
    Vec3 StepAside(Vec3 eye, Vec3 way) const;  // as much of that way as walls leave it

private:
    static constexpr int kSteps = 11;
    static constexpr float kStep = 0.1f;  // seconds
    using Rooms = std::array<float, kSteps>;

    // A magazine that he drops, or a guard who passes, is none.
    QueryFilter Walls() const { return {.Layers = _walls, .Triggers = false, .Bodies = false}; }
    bool IsInWall(Vec3 eye, float radius) const;
    float Free(Vec3 neck, Vec3 way) const;
    Rooms FindRooms(Vec3 way, Vec3 goal, bool roughly) const;
    float Blocked(Vec3 way, Vec3 goal) const;
    float Backward(Vec3 goal) const;
    Vec3 Swung(Vec3 offset, float swing) const;

    std::array<Vec3, kSteps> _necks;  // now, and where he will be after each step
    Vec3 _lag;                        // that he leaves the camera behind
    uint32_t _walls = 0;
    bool _runs = false;
    float _room = kNoLimit, _swing = 0;
    Vec3 _goal;
    double _nextLook = 0;
};
