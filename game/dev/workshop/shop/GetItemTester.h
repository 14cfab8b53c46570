// Offers the player things that they don't have yet, one after another. They keep what they buy.
#pragma once

class GetItemTester : public Component {
    COMPONENT(GetItemTester, Component)
public:
    Ref<Prefab> WeaponDialog, OutfitDialog;

    void OfferWeapon();
    void OfferOutfit();

private:
    size_t _weapon = 0, _outfit = 0;
};
