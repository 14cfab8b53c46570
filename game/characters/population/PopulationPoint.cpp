#include "game/characters/population/PopulationPoint.h"

#include "game/characters/population/PopulationManager.h"

namespace BasePopulation {

DESCRIBE(PopulationPoint) {
    FIELDS(Order, UserType, UnitState, StayTime, ControllFromPoint, TakeEvent, FreeEvent, StartUsingEvent,
           EndUsingEvent);
}

void PopulationPoint::OnEnabled() {
    PopulationManager::AddPoint(*this);
}
void PopulationPoint::OnDisabled() {
    PopulationManager::RemovePoint(*this);
    if (_isUsing) EndUsing();
}

void PopulationPoint::Take() {
    _isFree = false;
    TakeEvent.Invoke();
}
void PopulationPoint::Use(Ref<PopulationUnit>) {
    _isUsing = true;
    StartUsingEvent.Invoke();
}
void PopulationPoint::EndUsing() {
    _isUsing = false;
    EndUsingEvent.Invoke();
}
void PopulationPoint::Free() {
    _isFree = true;
    FreeEvent.Invoke();
}

}  // namespace BasePopulation
