#include "game/characters/population/NavMeshUnit.h"

#include "game/characters/population/PopulationManager.h"
#include "game/core/Services.h"

namespace BasePopulation {

DESCRIBE(NavMeshUnit) {
    FIELDS(TargetPoint, StayPoint, Agent, RotateSpeed, MoveRotateSpeed);
    NEEDS(Agent);
}

void NavMeshUnit::OnCreated() {
    Agent->UpdateRotation = false;
}

void NavMeshUnit::OnStarted() {
    StartRoutine(Live());
}

void NavMeshUnit::GoTo(Ref<PopulationPoint> populationPoint) {
    if (TargetPoint && TargetPoint->ControllFromPoint) return;
    if (TargetPoint && TargetPoint->IsUsing()) TargetPoint->EndUsing();
    StopAllRoutines();
    _violentPoint = populationPoint;
    OnStarted();
}

// ---- From point to point
Routine NavMeshUnit::Live() {
    for (;; co_await NextFrame{}) {
        Ref<PopulationPoint> next = ChoosePoint();
        if (!next || !next->IsLive()) {
            co_await Seconds{5};
            continue;
        }
        Take(next);
        co_await NextFrame{};
        co_await WalkToPoint();
        co_await FacePoint();
        co_await UsePoint();
    }
}

Ref<PopulationPoint> NavMeshUnit::ChoosePoint() const {
    if (_violentPoint) return _violentPoint;
    auto manager = The<PopulationManager>;
    return manager ? manager->GetPoint(Type, TargetPoint) : nullptr;
}

void NavMeshUnit::Take(const Ref<PopulationPoint>& point) {
    if (TargetPoint) TargetPoint->Free();
    TargetPoint = point;
    point->Take();
    StayPoint = point->GetStayPoint();
    Agent->SetDestination(StayPoint->Position());
    _violentPoint = {};
}

Routine NavMeshUnit::WalkToPoint() {
    constexpr float kThere = 0.1f;  // metres
    Agent->IsStopped = false;
    SetAnimState(UnitStates::Walk);
    while (Length(Flat(StayPoint->Position() - Obj().Position())) > kThere) co_await NextFrame{};
}

Routine NavMeshUnit::FacePoint() {
    SetAnimState(UnitStates::Idle);
    Quat before = Obj().Rotation();
    for (float progress = 0; progress < 1; co_await NextFrame{}) {
        progress = std::min(progress + Time::Delta * RotateSpeed, 1.f);
        Obj().SetRotation(Nlerp(before, StayPoint->Rotation(), progress));
    }
}

Routine NavMeshUnit::UsePoint() {
    if (!TargetPoint || !TargetPoint->IsLive()) co_return;
    TargetPoint->Use(this);
    if (TargetPoint->ControllFromPoint) {
        auto isLive = [this] { return TargetPoint && TargetPoint->IsLive(); };
        while (isLive() && !TargetPoint->IsUsing()) co_await NextFrame{};
        while (isLive() && TargetPoint->IsUsing()) co_await NextFrame{};
    } else {
        SetAnimState(TargetPoint->UnitState);
        co_await Seconds{TargetPoint->StayTime};
        if (TargetPoint) TargetPoint->EndUsing();
    }
}

// ---- On the way
void NavMeshUnit::OnFrame() {
    Vec3 way = Agent->Velocity();
    if (Length(way) > 0.05f)
        Obj().SetRotation(Slerp(Obj().Rotation(), LookRotation(way), Clamp01(Time::Delta * MoveRotateSpeed)));
}

}  // namespace BasePopulation
