#include "game/characters/population/ResearchPoint.h"

#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/weapons/Item.h"

namespace BasePopulation {

DESCRIBE(ResearchPoint) {
    FIELDS(ResearchObject, ResearchObjectPoint, UsageHand);
    NEEDS(ResearchObject, ResearchObjectPoint);
}

void ResearchPoint::Use(Ref<PopulationUnit> unit) {
    PopulationPoint::Use(unit);
    _user = unit;
    _eventsListener = unit->Obj().GetComponentInChildren<AnimatorEventsListener>();
    _researchEnd = false;
    StartRoutine(Study());
}

Routine ResearchPoint::Study() {
    _eventsListener->Event.Add(this, &ResearchPoint::OnEvent);
    _user->SetAnimState(UnitState);
    while (!_researchEnd && _user) co_await NextFrame{};
    Leave();
    EndUsing();
}

void ResearchPoint::Leave() {
    if (_user) _user->SetAnimState(UnitStates::Idle);
    if (_eventsListener) _eventsListener->Event.Remove(this, &ResearchPoint::OnEvent);
    _user = {};
    _eventsListener = {};
}

void ResearchPoint::OnDisabled() {
    if (_user) {
        PutObjectDown();
        Leave();
    }
    PopulationPoint::OnDisabled();
}

void ResearchPoint::OnEvent(std::string key) {
    if (key == "End") _researchEnd = true;
    if (key == "Take") TakeObject();
    if (key == "Down") PutObjectDown();
}

void ResearchPoint::TakeObject() {
    auto grip = ResearchObject->GetComponentInChildren<ItemConnectPoint>();
    auto& hand = UsageHand == HandType::Right ? _user->RightHandConnector : _user->LeftHandConnector;
    ResearchObject->SetParentKeepingWorld(&hand->Obj());  // keeps its size
    HumanoidIK::PlaceInToParent(*ResearchObject, grip->Obj(), hand->Obj());
}

void ResearchPoint::PutObjectDown() {
    ResearchObject->SetParentKeepingWorld(ResearchObjectPoint.Get());
    ResearchObject->SetLocalPosition({});
    ResearchObject->SetLocalRotation({});
}

}  // namespace BasePopulation
