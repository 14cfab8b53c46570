// Who lives at the home base: walks to a free point, does there what it is for, and sets out again.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "game/characters/population/PopulationPoint.h"

class ItemConnectPoint;

namespace BasePopulation {

class PopulationUnit : public Component {
    COMPONENT(PopulationUnit, Component)
public:
    PopulationType Type = PopulationType::Solder;
    Ref<Animator> GetAnimator;
    Ref<ItemConnectPoint> LeftHandConnector, RightHandConnector;

    void SetAnimState(UnitStates);
    virtual void GoTo(Ref<PopulationPoint>) {}
};

class NavMeshUnit : public PopulationUnit {
    COMPONENT(NavMeshUnit, PopulationUnit)
public:
    Ref<PopulationPoint> TargetPoint;  // he has taken it
    Ref<SceneObject> StayPoint;        // his place there
    Ref<NavAgent> Agent;
    float RotateSpeed = 2, MoveRotateSpeed = 2;

    // He breaks off what he does, unless a point decides that.
    void GoTo(Ref<PopulationPoint>) override;

    void OnCreated() override;
    void OnStarted() override;
    void OnFrame() override;

private:
    Routine Live();
    Routine CrossLinks();
    Ref<PopulationPoint> ChoosePoint() const;
    void Take(const Ref<PopulationPoint>&);
    Routine WalkToPoint();
    Routine FacePoint();
    Routine UsePoint();

    Ref<PopulationPoint> _violentPoint;  // he goes there next, whatever else is free
};

}  // namespace BasePopulation
