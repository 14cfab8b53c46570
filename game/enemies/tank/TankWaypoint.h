// A point of a tank's route.
#pragma once

class TankWaypoint : public Component {
    COMPONENT(TankWaypoint, Component)
public:
    bool StopAndTurnToNext = false;    // it stops here and turns before it drives on
    bool TurnToForwardOnReach = true;  // where its way ends, it turns to where this one looks
    Hook<> ReachedEvent;

    void InvokeReached() { ReachedEvent.Invoke(); }
};
