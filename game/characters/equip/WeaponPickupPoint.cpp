#include "game/characters/equip/WeaponPickupPoint.h"

#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/weapons/grenades/Weapon_PTPGrenade.h"
#include "game/weapons/mounted/WeaponStand.h"

DESCRIBE(WeaponPickupPoint) {
    FIELDS(Enabled, Weapon, RecipientID, DropAfterShoot, WeaponTakenEvent);
    METHODS(Enter, Exit, DropWeapon, EndLoan);
}

void WeaponPickupPoint::OnCreated() {
    if (!Weapon) return;
    if (DropAfterShoot) Weapon->ShootEvent.Add(this, &WeaponPickupPoint::DropWeapon);
    _stand = Weapon->Obj().GetComponentInParent<WeaponStand>();
}

void WeaponPickupPoint::OnFrame() {
    if (!_recipient || !_recipient->IsAlive()) return;
    HumanoidEquipController& equip = *_recipient->EquipController;
    Ref<::Weapon> held = equip.SelectedWeapon();
    if (held == Weapon) {
        if (_stand) _stand->SetTarget(_recipient->Body->IKController->LookAtPoint->Position());
    } else if (held && !equip.SwapAction && !Cast<Weapon_PTPGrenade>(held.Get())) {
        equip.ForceSelectWeapon(Weapon);  // he has thrown a grenade back meanwhile
    }
}

void WeaponPickupPoint::Enter(Ref<SceneObject> who) {
    auto humanoid = who ? who->GetComponent<Humanoid>() : nullptr;
    if (!Enabled || !Weapon || _recipient || !humanoid || humanoid->ID != RecipientID) return;
    if (!humanoid->EquipController) return;
    HumanoidEquipController& equip = *humanoid->EquipController;
    equip.InterruptWeaponState();
    equip.ChangedEvent.Add(this, &WeaponPickupPoint::OnChanged);
    if (!equip.SelectWeapon(Weapon) && equip.SelectedWeapon() != Weapon) {  // refused: he keeps his own
        equip.ChangedEvent.Remove(this, &WeaponPickupPoint::OnChanged);
        return;
    }
    _recipient = humanoid;
    equip.CanSwapWeapon = false;
}

// The first event may still come from the weapon change that was interrupted.
void WeaponPickupPoint::OnChanged(int) {
    if (!_recipient || _recipient->EquipController->SelectedWeapon() != Weapon) return;
    _recipient->EquipController->ChangedEvent.Remove(this, &WeaponPickupPoint::OnChanged);
    WeaponTakenEvent.Invoke();
}

void WeaponPickupPoint::Exit(Ref<SceneObject> who) {
    if (_recipient && who.Get() == &_recipient->Obj()) DropWeapon();
}

void WeaponPickupPoint::DropWeapon() {
    Ref<Humanoid> recipient = std::exchange(_recipient, {});
    if (!recipient || !recipient->EquipController) return;
    HumanoidEquipController& equip = *recipient->EquipController;
    equip.ChangedEvent.Remove(this, &WeaponPickupPoint::OnChanged);
    equip.CanSwapWeapon = true;
    if (!recipient->IsAlive()) return;
    bool blocked = std::exchange(equip.BlockSwitchInMotion, false);                  // he is leaving
    if (!equip.SelectLastWeapon()) equip.ForceSelectWeapon(equip.LastSelectedSlot);  // he was still taking it
    equip.BlockSwitchInMotion = blocked;
}

void WeaponPickupPoint::EndLoan() {
    Enabled = false;
    DropWeapon();
}
