// Offers the player what he doesn't have yet, one thing after another. What he buys is his.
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
