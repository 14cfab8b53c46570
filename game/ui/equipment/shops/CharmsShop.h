// Small ornaments for the weapon in one place of the loadout. Some cost videos.
#pragma once
#include "game/economy/items/ItemsListSO.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/ui/equipment/shops/TileShop.h"

class CharmsShop : public TileShop {
    COMPONENT(CharmsShop, TileShop)
public:
    EquipmentSlots SlotType = EquipmentSlots::Main;  // whose weapon gets them
    Ref<ItemsListSO> ItemsList;
    Ref<Prefab> CharmViewTemplate;
    Ref<ItemsListSO> SeasonalItemsList;  // come first; may be missing
    Ref<Prefab> CharmSeasonViewTemplate;
    Ref<SceneObject> BuyRewardBlock;
    Ref<Button> RewardButton;
    std::string RewardedVideoPlacement = "Charm";
    Ref<RewardedVideoController> RewardedVideo;
    Ref<Label> SummaryRewardView;  // how many videos have been watched
    Ref<Button> UnequipButton;

    void Init(Ref<EquipmentPreviewController> previewController) override;
    void OnBuySelected() override;  // for money or gold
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

    Ref<ItemDataSO> _pendingRewardItemData;  // whose video runs
};
