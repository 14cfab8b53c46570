// Walks to a free point, does there what it is for, and sets out again.
#pragma once
#include "engine/navigation/NavAgent.h"
#include "game/characters/population/PopulationPoint.h"
#include "game/characters/population/PopulationUnit.h"

namespace BasePopulation {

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
    Ref<PopulationPoint> ChoosePoint() const;
    void Take(const Ref<PopulationPoint>&);
    Routine WalkToPoint();
    Routine FacePoint();
    Routine UsePoint();

    Ref<PopulationPoint> _violentPoint;  // he goes there next, whatever else is free
};

}  // namespace BasePopulation
