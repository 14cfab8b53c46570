// The motions of the hands with a weapon: taking it from its place, holding it, loading it, putting it away.
#pragma once
#include "game/characters/animation/HumanoidLayersConfigSO.h"
#include "game/characters/inventory/Inventory.h"

class HumanoidBody;

class WeaponAnimatorController : public Component {
    COMPONENT(WeaponAnimatorController, Component)
public:
    using LayerData = WeaponLayerData;
    using CarryTypes = Inventory::CarryTypes;

    void Init(Ref<HumanoidBody> body) { _body = body; }

    void SetIsEquipped(bool);
    void SetEquipType(int);

    void ToNone() { Fade("None"); }
    void ForceHolster() { Fade("None"); }
    void Holster(const Weapon& weapon, bool force);
    void Equip(const Weapon& weapon, CarryTypes carryType);
    void EquipForce(Weapon::EquipTypes equipType);  // held in this very frame
    void HolsterOutside() { Fade("holster_outside"); }
    void EquipOutside() { Fade("equip_outside"); }
    void Reload(AnimatorName state) { Fade(state, 0.15f); }

    LayerData GetLayerConfigByWeapon(const Weapon& weapon) const;  // all 0 when there is none

private:
    void Fade(AnimatorName state, float seconds = 0.25f);
    void ForceEquip(const std::string& name);
    int Layer() const;

    Ref<HumanoidBody> _body;
};
