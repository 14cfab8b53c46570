// Sells small ornaments for the weapon in one slot of the loadout. Some are paid for by watching videos.
#pragma once
#include "game/economy/items/ItemsListSO.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/ui/equipment/shops/TileShop.h"

class CharmsShop : public TileShop {
    COMPONENT(CharmsShop, TileShop)
public:
    EquipmentSlots SlotType = EquipmentSlots::Main;  // the slot whose weapon gets them
    Ref<ItemsListSO> ItemsList;
    Ref<Prefab> CharmViewTemplate;
    Ref<ItemsListSO> SeasonalItemsList;  // shown first; may be missing
    Ref<Prefab> CharmSeasonViewTemplate;
    Ref<SceneObject> BuyRewardBlock;
    Ref<Button> RewardButton;
    std::string RewardedVideoPlacement = "Charm";
    Ref<RewardedVideoController> RewardedVideo;
    Ref<Label> SummaryRewardView;  // how many videos have been watched
    Ref<Button> UnequipButton;

    void Init(Ref<EquipmentPreviewController> previewController) override;
    void OnBuySelected() override;  // pays with money or gold
    void OnRewardButtonPressed();
    void OnUnequipSelected();

protected:
    void OnOpen(EquipmentViewState state) override;
    void OnApplyPreview(EquipmentViewState) override;
    void BuildItems() override;
    bool IsEquipped(const ItemDataSO&) const override;
    void Equip(const ItemDataSO&) override;
    void Preview(const Ref<ItemDataSO>&) override;
    void OnUpdateControls(const ItemDeal&) override;

private:
    void ShowWeapon();
    void OnRewardedVideoComplete();

    Ref<ItemDataSO> _pendingRewardItemData;  // the charm that the running video pays for
    double _equippedAt = -1;
};
