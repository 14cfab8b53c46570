// Paths through the air and along roads, and a component that moves objects along them.
#pragma once
#include "engine/core/SceneObject.h"

namespace eng {

// A smooth curve through its points. `t` is a place on it, from 0 at the start to 1 at the end; places and
// directions are in the world. A curve without points is a single place, that of its object.
class Spline : public Component {
    COMPONENT(Spline, Component)
public:
    std::vector<Vec3> Points;  // in the object's own space

    Vec3 At(float t) const;
    Vec3 Tangent(float t) const;  // of length 1
    // The t that lies `distance` metres further along, or back if negative; never beyond the ends. More steps
    // are more exact.
    float Move(float t, float distance, int steps = 3) const;
    float Length(float from = 0, float to = 1, int steps = 50) const;
    // The t nearest to a point. Tries `samples` places on the whole curve, then searches `passes` times, ever
    // finer, within `reach` of the best one.
    float Nearest(Vec3 point, int samples = 100, int passes = 5, float reach = 0.025f) const;
};

// Moves its object along a spline.
class SplineWalker : public Component {
    COMPONENT(SplineWalker, Component)
public:
    Ref<::eng::Spline> Spline;
    float Speed = 5;         // metres a second
    float Acceleration = 0;  // metres per second squared, also for braking at the end; 0: no limit
    float NormalizedT = 0;   // the present place
    bool LooksAhead = true;  // faces the way it moves
    Hook<> CompletedEvent;   // raised once, at the end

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
