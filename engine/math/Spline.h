// Ways through the air and along roads, and what moves along them.
#pragma once
#include "engine/core/SceneObject.h"

namespace eng {

// A smooth curve through its points. `t` is a place on it, from 0 at the start to 1 at the end; places and
// directions are in the world. A curve without points is a single place: its object's.
class Spline : public Component {
    COMPONENT(Spline, Component)
public:
    std::vector<Vec3> Points;  // in the object's own space

    Vec3 At(float t) const;
    Vec3 Tangent(float t) const;  // of length 1
    // The place `distance` metres further along, less than 0 backwards; never beyond the ends. More steps are
    // more exact.
    float Move(float t, float distance, int steps = 3) const;
    float Length(float from = 0, float to = 1, int steps = 50) const;
    // The place nearest to a point: `samples` of the whole, then `passes` ever finer looks at what lies
    // within `reach` of the best one.
    float Nearest(Vec3 point, int samples = 100, int passes = 5, float reach = 0.025f) const;
};

// Moves its object along a spline.
class SplineWalker : public Component {
    COMPONENT(SplineWalker, Component)
public:
    Ref<::eng::Spline> Spline;
    float Speed = 5;         // metres a second
    float Acceleration = 0;  // of Speed in a second, before the end too; 0: it has it at once
    float NormalizedT = 0;   // where it is
    bool LooksAhead = true;  // turns the way it goes
    Hook<> CompletedEvent;   // raised once when it comes to the end

    void Begin(Ref<::eng::Spline> spline);  // from its start, and from rest
    void Stop() { Speed = 0; }

    void OnEnabled() override { _speed = 0; }
    void OnFrame() override;

private:
    float SpeedNow();

    float _speed = 0;
    bool _isCompleted = false;
};

}  // namespace eng
