#include "game/characters/population/DialogPoint.h"

#include "engine/math/Random.h"
#include "game/characters/population/DialogsController.h"

namespace BasePopulation {

DESCRIBE(DialogPoint) {
    FIELDS(Active, TalkRepeat, TalkAnimCount, StayPoint1, StayPoint2, DialogEndEvent);
    NEEDS(StayPoint1, StayPoint2);
}

void DialogPoint::OnEnabled() {
    PopulationPoint::OnEnabled();
    DialogsController::AddPoint(*this);
}
void DialogPoint::OnDisabled() {
    DialogsController::RemovePoint(*this);
    PopulationPoint::OnDisabled();
    if (Active) End();
}

void DialogPoint::Take() {
    if (++TakeCount == 2) PopulationPoint::Take();
}

void DialogPoint::Use(Ref<PopulationUnit> unit) {
    if (++UserCount == 1) return void(Unit1 = unit);
    Unit2 = unit;
    _isUsing = true;
    StartRoutine(Talk());
}

Routine DialogPoint::Talk() {
    for (int i = 0; i < TalkRepeat; ++i) {
        co_await Speak(Unit1);
        co_await Speak(Unit2);
    }
    co_await Seconds{0.1};
    End();
}

Routine DialogPoint::Speak(Ref<PopulationUnit> unit) {
    constexpr double kLength = 5;  // seconds
    if (unit) {
        unit->GetAnimator->SetFloat("TalkIndex", float(Random::Range(0, TalkAnimCount)));
        unit->SetAnimState(UnitStates::Talk);
    }
    co_await Seconds{kLength};
    if (unit) unit->SetAnimState(UnitStates::Idle);
}

void DialogPoint::End() {
    Active = false;
    if (_isUsing) EndUsing();
    UserCount = TakeCount = 0;
    Unit1 = Unit2 = {};
    PopulationPoint::Free();
    DialogEndEvent.Invoke();
}

}  // namespace BasePopulation
