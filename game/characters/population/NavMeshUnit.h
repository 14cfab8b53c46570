// A person who walks to a free point, does what the point is for, and sets out again.
#pragma once
#include "engine/navigation/NavAgent.h"
#include "game/characters/population/PopulationPoint.h"
#include "game/characters/population/PopulationUnit.h"

namespace BasePopulation {

class NavMeshUnit : public PopulationUnit {
    COMPONENT(NavMeshUnit, PopulationUnit)
public:
    Ref<PopulationPoint> TargetPoint;  // the point that he has taken
    Ref<SceneObject> StayPoint;        // his place there
    Ref<NavAgent> Agent;
    float RotateSpeed = 2, MoveRotateSpeed = 2;

    // He stops what he is doing and goes there, unless his current point decides when he may leave.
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
