// Sends a soldier from place to place by buttons.
#pragma once
#include "game/characters/motion/HumanoidMotion.h"

// Holds the soldier, his six possible goals and the way he moves; a new mode counts from the next
// GoTo.
class ManualWayPointSelection : public Component {
    COMPONENT(ManualWayPointSelection, Component)
public:
    Ref<Humanoid> Player;
    Ref<WayPoint> Stay, StayLeft, StayRight, SitLeft, SitRight, Empty;
    HumanoidMotion::MoveModes MoveMode = HumanoidMotion::MoveModes::Run;

    // The cast checks nothing, so the button must pass the number of an existing mode.
    void SwitchMode(int value) { MoveMode = HumanoidMotion::MoveModes(value); }
    void GoTo(int index);
    void GoTo(Ref<WayPoint> wayPoint);
};
