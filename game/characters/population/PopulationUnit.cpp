#include "game/characters/population/PopulationUnit.h"

#include "game/weapons/Item.h"

namespace BasePopulation {

DESCRIBE(PopulationUnit) {
    FIELDS(Type, GetAnimator, LeftHandConnector, RightHandConnector);
    NEEDS(GetAnimator);
    METHODS(GoTo);
}

void PopulationUnit::SetAnimState(UnitStates state) {
    GetAnimator->SetInteger("StateIndex", int(state));
    GetAnimator->SetTrigger("NextState");
}

}  // namespace BasePopulation
