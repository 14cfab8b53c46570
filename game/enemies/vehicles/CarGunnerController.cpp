/*
 * Puts one or both kinds of gunner on a car and brings them into cover at its gun. Gunner is
 * mounted on creation and enters cover at the start, while HGunner goes through all his steps at
 * the start. When the car is destroyed, both are let go.
 */
#include "game/enemies/vehicles/CarGunnerController.h"

#include "game/characters/cover/HumanoidCoverController.h"
#include "game/enemies/soldier/HumanoidBotLoadout.h"

DESCRIBE(CarGunnerController) {
    FIELDS(Gunner, HGunner, GunnerPosition, GunnerParent);
    NEEDS(GunnerPosition, GunnerParent);
    METHODS(OnCarDestroy);
}

void CarGunnerController::Mount(SceneObject& gunner) {
    // The parent comes first: the zero position and rotation are relative to it and put the gunner
    // exactly on it.
    gunner.SetParent(GunnerParent.Get());
    gunner.SetLocalPosition({});
    gunner.SetLocalRotation({});
}

void CarGunnerController::OnCreated() {
    if (!Gunner) return;
    Gunner->Controlled->Initialize();
    Gunner->Controlled->Motion->Disable();
    Mount(Gunner->Obj());
}

void CarGunnerController::OnStarted() {
    if (Gunner) Gunner->Controlled->Cover()->EnterCover(GunnerPosition, true);
    if (!HGunner) return;
    HGunner->ToWait();
    HGunner->Controlled->Motion->Disable();
    Mount(HGunner->Obj());
    HGunner->Loadout->ForceSelectWeapon(0);  // he never enters the state that would do this
    HGunner->EnterCover(GunnerPosition);
    HGunner->ToEntry();
}

void CarGunnerController::OnCarDestroy() {
    // Keeping the world pose leaves him where he was, and he no longer moves with the car.
    if (Gunner) Gunner->Obj().SetParentKeepingWorld(nullptr);
    if (HGunner) HGunner->Obj().SetParentKeepingWorld(nullptr);
}

// Only damage is raised, on every stand below GunnerPosition; repeated calls multiply, so 2 and 2
// make 4.
void CarGunnerController::Strengthen(float /*health*/, float damage) {
    for (const Ref<WeaponStand>& stand : GunnerPosition->Obj().GetComponentsInChildren<WeaponStand>())
        stand->TargetWeapon->DamageMultiplier *= damage;
}
