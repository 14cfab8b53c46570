// For an offer's dialog: a weapon's name, and the damage that it would have for the player.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/economy/items/WeaponDataSO.h"

class SpecialOfferWeaponItem : public Component {
    COMPONENT(SpecialOfferWeaponItem, Component)
public:
    Ref<WeaponDataSO> WeaponData;
    Ref<Label> NameView, DamageView;

    void OnEnabled() override;
};
