#include "game/levels/moments/CutPoint.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"

DESCRIBE(CutPoint) {
    FIELDS(GetShelter, ActorType);
    NEEDS(GetShelter);
}

void CutPoint::OnCreated() {
    GetShelter->EnterEvent.Add(this, &CutPoint::OnShelterEnter);
    _playerControlls = The<IPlayerScreen>;
}

void CutPoint::OnShelterEnter(Ref<SceneObject> actor) {
    if (_actor) return;
    auto humanoid = actor->GetComponent<Humanoid>();
    if (!humanoid || humanoid->ID != (ActorType == ActorTypes::Player ? "Player" : "Bot")) return;
    _actor = humanoid;
    OnActorEnter();
}

Routine CutPoint::MoveUserOnTargetIE(float speed, Ref<SceneObject> target) {
    _actor->Motion->Disable();
    _actor->ExitCutSceneEvent.RemoveAll(this);
    _actor->ExitCutSceneEvent.Add(this, &CutPoint::OnActorFree);
    Vec3 start = _actor->Obj().Position();
    for (float way = 0; way < 1;) {
        way = MoveToward(way, 1, Time::Delta * speed);
        co_await NextFrame{};
        _actor->Obj().SetPosition(Lerp(start, target->Position(), way));
    }
}
void CutPoint::OnActorFree() {
    _actor->ExitCutSceneEvent.RemoveAll(this);
    _actor->Motion->Enable();
}

void CutPoint::MoveUserOnNavmeshIE(float /*speed*/, bool enableMotion) {
    if (enableMotion) _actor->Motion->Enable();
}

Routine CutPoint::PutWeaponAwayOn(Ref<SceneObject> target) {
    _actor->EquipController->HideWeapon();
    co_await MoveUserOnTargetIE(4, target);
    co_await WaitEmptyHands();
}
