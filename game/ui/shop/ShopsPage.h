// The menu's equipment page: the way into its two shops and back.
#pragma once
#include "game/ui/menu/IMainMenu.h"
#include "game/ui/screens/BackKey.h"
#include "game/ui/shop/ShopSection.h"
#include "game/ui/widgets/VisibilityController.h"

class ShopsPage : public Component, public IEquipmentScreen, public IBackStep {
    COMPONENT(ShopsPage, Component)
public:
    Ref<WeaponShop> Weapons;
    Ref<OutfitShop> Clothes;
    Ref<VisibilityController> BottomMenu;  // gives way to an open shop

    void Open(Ref<ShopSection> shop);
    void Close();
    void OpenShopItem(Ref<ItemDataSO> item) override;
    bool TryBack() override;

    void OnDisabled() override { Close(); }

private:
    Ref<ShopSection> _open;
    VisibilityController::Request _request = std::make_shared<VisibilityRequest>();
};
