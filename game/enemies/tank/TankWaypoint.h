// A point of a tank's route.
#pragma once

class TankWaypoint : public Component {
    COMPONENT(TankWaypoint, Component)
public:
    bool StopAndTurnToNext = false;    // it stops here and turns before it drives on
    bool TurnToForwardOnReach = true;  // at the end of its route it turns the way this waypoint faces
    Hook<> ReachedEvent;

    void InvokeReached() { ReachedEvent.Invoke(); }
};
