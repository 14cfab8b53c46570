// Somebody who lives at the home base.
#pragma once
#include "engine/animation/Animator.h"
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

}  // namespace BasePopulation
