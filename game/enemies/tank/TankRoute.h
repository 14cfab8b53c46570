// A route for a tank.
#pragma once

class TankWaypoint;

class TankRoute : public Component {
    COMPONENT(TankRoute, Component)
public:
    std::vector<Ref<TankWaypoint>> Waypoints;  // in order

    const std::vector<Ref<TankWaypoint>>& GetRoute() const { return Waypoints; }
    void RebuildPoint() { Waypoints = Obj().GetComponentsInChildren<TankWaypoint>(); }
};
