// Sells colours for the soldier's whole body.
#pragma once
#include "game/economy/items/ItemsListSO.h"
#include "game/ui/equipment/shops/TileShop.h"

// Has no tabs, so the state it is opened with is ignored. What is worn is read from the saved
// equipment each time and not stored here.
class BodyShop : public TileShop {
    COMPONENT(BodyShop, TileShop)
public:
    Ref<ItemsListSO> BodySkinsList;
    Ref<Prefab> SkinViewTemplate;
    Ref<SceneObject> EquipedLabel;

    BodyShop() { Placement = "body_store"; }
    void Init(Ref<EquipmentPreviewController> previewController) override;

protected:
    void OnOpen(EquipmentViewState) override;
    void BuildItems() override;
    bool IsEquipped(const ItemDataSO&) const override;
    void Equip(const ItemDataSO&) override;
    void Preview(const Ref<ItemDataSO>&) override;
    // A skin that the player is only looking at loses the selection to the worn one.
    void OnEquipChanged() override { SelectWorn(); }
    void OnUpdateControls(const ItemDeal&) override;

private:
    void SelectWorn();
};
