// The armoury: weapons, grenades and aid kits.
#pragma once
#include "game/ui/equipment/shops/TabbedShop.h"

class WeaponShop : public TabbedShop {
    COMPONENT(WeaponShop, TabbedShop)
public:
    int MainIndex = 0, SpecialIndex = 1, SidearmIndex = 2, AmmoIndex = 3;  // indexes of its tabs

    WeaponShop() : TabbedShop(EquipmentPage::Weapons) {}
    void ShowMain() { OpenPage(MainIndex); }
    void ShowSpecial() { OpenPage(SpecialIndex); }
    void ShowAmmo() { OpenPage(AmmoIndex); }

protected:
    void FocusPreview(int tabIndex) override;
    Ref<SceneObject> FindPointed() const override;
    int ParameterOf(ItemDataSO&) const override;
};
