// Sells clothes, with a tab for each part of the body.
#pragma once
#include "game/ui/equipment/shops/TabbedShop.h"

class OutfitShop : public TabbedShop {
    COMPONENT(OutfitShop, TabbedShop)
public:
    int HeadIndex = 0, BodyIndex = 1, LegsIndex = 2, FootIndex = 3;  // indexes of its tabs

    OutfitShop() : TabbedShop(EquipmentPage::Outfit) {}
    void ShowHead() { OpenPage(HeadIndex); }
    void ShowBody() { OpenPage(BodyIndex); }
    void ShowLegs() { OpenPage(LegsIndex); }
    void ShowFoot() { OpenPage(FootIndex); }

protected:
    void FocusPreview(int tabIndex) override;
    Ref<SceneObject> FindPointed() const override;
    int ParameterOf(ItemDataSO&) const override;
};
