#include "game/player/PlayerHumanoid.h"

#include "engine/physics/Rigidbody.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/combat/LookOutController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Order.h"
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/player/camera/PlayerCameraController.h"
#include "game/player/health/PlayerHealth.h"
#include "game/player/loadout/PlayerEquipmentLoader.h"
#include "game/player/loadout/PlayerSkinLoader.h"

DESCRIBE(PlayerHumanoid) {
    FIELDS(Controlled, HealthController, PlayerCamera, OutfitController, EquipmentLoader, SkinLoader, Faction,
           TakeWeaponOnStart, TakeWeaponFromSlot);
    METHODS(RunTo, WalkTo, WalkToWithCombat, CrouchTo);
    ORDER(Order::Player);
}

static constexpr float kOut = 0.1f;  // he counts as looking out above this value

// ---- Setting up
void PlayerHumanoid::OnCreated() {
    The<PlayerHumanoid> = this;
    if (!Controlled) Controlled = Obj().GetComponent<Humanoid>();
    if (!IsInitialized) Initialize();
}

void PlayerHumanoid::Initialize() {
    Controlled->Initialize();
    if (PlayerCamera) PlayerCamera->Init(this);
    if (HealthController) HealthController->Init();
    if (OutfitController) {
        const HumanoidBody& body = *Controlled->Body;
        OutfitController->Init(body.BaseRenderer, Controlled->Inventory, body.BonesList);
        OutfitController->OutfitChanged.Add(this, &PlayerHumanoid::OnOutfitChanged);
        OutfitController->Load();  // after Add, so that his first outfit counts as well
    }
    if (EquipmentLoader) {
        EquipmentLoader->Init(Controlled);
        EquipmentLoader->Load();
    }
    if (SkinLoader) SkinLoader->Load();
    if (HealthController) {
        HealthController->DeadEvent.Add(this, &PlayerHumanoid::OnDead);
        HealthController->HitEvent.Add(this, &PlayerHumanoid::OnHit);
    }
    IsInitialized = true;
}

void PlayerHumanoid::OnEnabled() {
    if (Controlled->WeaponController)
        Controlled->WeaponController->ShootEvent.Add(this, &PlayerHumanoid::OnShoot);
}
void PlayerHumanoid::OnDisabled() {
    if (Controlled && Controlled->WeaponController)
        Controlled->WeaponController->ShootEvent.Remove(this, &PlayerHumanoid::OnShoot);
}

void PlayerHumanoid::OnStarted() {
    if (TakeWeaponOnStart) TakeWeapon();
}
void PlayerHumanoid::TakeWeapon() {
    if (TakeWeaponFromSlot < 0) return;
    int slot = TakeWeaponFromSlot;
    if (!Controlled->Inventory->IsSlotContainsItem(slot))
        slot = Controlled->EquipController->FindSlotWithWeapon();
    if (slot != -1) Controlled->EquipController->ForceSelectWeapon(slot);
}

// ---- Each frame
void PlayerHumanoid::OnFrame() {
    if (!HealthController) return;
    Ref<HumanoidCoverController> cover = Controlled->Cover();
    Ref<Shelter> shelter = cover ? cover->CurrentCover : nullptr;
    HealthController->HideInShelter = shelter && shelter->Type != Shelter::ShelterType::Empty;
    Ref<LookOutController> lookOut = Controlled->CombatController->LookOut;
    HealthController->IsLookOut = lookOut && lookOut->LookOutValue > kOut;
}

// ---- What happens to him
void PlayerHumanoid::OnShoot() {
    GameEvents::PlayerShoot.Raise(this);
}
void PlayerHumanoid::OnOutfitChanged(PlayerOutfitController::SlotData slot, Ref<OutfitDataSO> outfit) {
    if (HealthController) HealthController->SetArmor(outfit, slot.OutfitType);
}
void PlayerHumanoid::OnHit(DamageData, HumanoidBodyPart::PartTypes) {
    Controlled->Animation->HinRandom();
}

void PlayerHumanoid::OnDead(DamageData) {
    Controlled->Motion->Disable();
    for (const Inventory::SlotData& slot : Controlled->Inventory->Slots) {  // what he carries falls with him
        if (!slot.Item || !slot.AttachPoint || slot.Item->Obj().Parent() != slot.AttachPoint.Get()) continue;
        if (auto body = slot.Item->Obj().GetComponent<Rigidbody>()) World::Destroy(*body);
    }
}

// ---- Orders from the level
void PlayerHumanoid::RunTo(Ref<WayPoint> point) {
    Controlled->GoToWithMode(point, Humanoid::MoveModes::Run, false);
}
void PlayerHumanoid::WalkTo(Ref<WayPoint> point) {
    Controlled->GoToWithMode(point, Humanoid::MoveModes::Walk, false);
}
void PlayerHumanoid::WalkToWithCombat(Ref<WayPoint> point) {
    Controlled->GoToWithMode(point, Humanoid::MoveModes::Walk, true);
}
void PlayerHumanoid::CrouchTo(Ref<WayPoint> point) {
    Controlled->GoToWithMode(point, Humanoid::MoveModes::Crouch, false);
}
