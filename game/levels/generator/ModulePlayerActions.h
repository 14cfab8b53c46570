// Sends the player on from a module.
#pragma once
#include "game/characters/cover/WayPoint.h"

// Declares an interface that sends the player to a point by running, walking or crouching, and a
// component that implements it and can also send him to the next module.
class IPlayerActions {
public:
    virtual ~IPlayerActions() = default;
    virtual void RunTo(Ref<WayPoint>) = 0;
    virtual void WalkTo(Ref<WayPoint>) = 0;
    virtual void CrouchTo(Ref<WayPoint>) = 0;
};

class ModulePlayerActions : public Component, public IPlayerActions {
    COMPONENT(ModulePlayerActions, Component)
public:
    void RunTo(Ref<WayPoint> point) override;
    void WalkTo(Ref<WayPoint> point) override;
    void CrouchTo(Ref<WayPoint> point) override;
    void RunToNextModule();
};
