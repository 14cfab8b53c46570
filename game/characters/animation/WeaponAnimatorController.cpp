#include "game/characters/animation/WeaponAnimatorController.h"

#include "game/characters/body/HumanoidBody.h"

using EquipTypes = Weapon::EquipTypes;

DESCRIBE(WeaponAnimatorController) {
    METHODS(ToNone, HolsterOutside, EquipOutside);
}

int WeaponAnimatorController::Layer() const {
    return _body->AnimatorLayersConfig->WeaponLayerIndex;
}
void WeaponAnimatorController::Fade(AnimatorName state, float seconds) {
    _body->GetAnimator->CrossFade(state, seconds, Layer());
}
void WeaponAnimatorController::SetIsEquipped(bool value) {
    _body->GetAnimator->SetBool("IsEquiped", value);
}
void WeaponAnimatorController::SetEquipType(int value) {
    _body->GetAnimator->SetInteger("EquipType", value);
}

void WeaponAnimatorController::Holster(const Weapon& weapon, bool force) {
    if (force) ForceHolster();
    else if (weapon.EquipType == EquipTypes::Sidearm) Fade("holster_hip");
    else if (weapon.EquipType == EquipTypes::Throwing) Fade("holster_hip_throw");
    else Fade("holster_back");
}

void WeaponAnimatorController::Equip(const Weapon& weapon, CarryTypes carryType) {
    if (carryType != CarryTypes::Hip) Fade("equip_back");
    else Fade(weapon.EquipType == EquipTypes::Throwing ? "equip_hip_throw" : "equip_hip");
}

void WeaponAnimatorController::EquipForce(EquipTypes equipType) {
    if (equipType == EquipTypes::Throwing) Fade("equip_hip");
    else ForceEquip(equipType == EquipTypes::Sidearm ? "Sidearm" : "Primary");
}
void WeaponAnimatorController::ForceEquip(const std::string& name) {
    _body->GetAnimator->Play("Weapon." + name + ".Idle", Layer());
    _body->GetAnimator->Update(0);
}

WeaponAnimatorController::LayerData WeaponAnimatorController::GetLayerConfigByWeapon(
    const Weapon& weapon) const {
    for (const LayerData& layer : _body->AnimatorLayersConfig->WeaponLayers)
        if (layer.EquipType == weapon.EquipType) return layer;
    return {};
}
