// Where a tank is to drive.
#pragma once
#include "engine/core/SceneObject.h"

class TankWaypoint : public Component {
    COMPONENT(TankWaypoint, Component)
public:
    bool StopAndTurnToNext = false;    // it stops here and turns before it drives on
    bool TurnToForwardOnReach = true;  // where its way ends, it turns to where this one looks
    Hook<> ReachedEvent;

    void InvokeReached() { ReachedEvent.Invoke(); }
};

class TankRoute : public Component {
    COMPONENT(TankRoute, Component)
public:
    std::vector<Ref<TankWaypoint>> Waypoints;  // in order

    const std::vector<Ref<TankWaypoint>>& GetRoute() const { return Waypoints; }
    void RebuildPoint() { Waypoints = Obj().GetComponentsInChildren<TankWaypoint>(); }
};
