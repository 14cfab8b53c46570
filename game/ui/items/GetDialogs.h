// Offers one item for money or gold, and shows its next upgrade. Once bought, the player wears it.
#pragma once
#include "game/core/save/records/EquipmentSlots.h"
#include "game/economy/items/OutfitDataSO.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/ui/items/ItemDialog.h"
#include "game/ui/widgets/buttons/ButtonContent.h"

class GetItemDialog : public ItemDialog {
    COMPONENT(GetItemDialog, ItemDialog)
public:
    Ref<UiRect> UpgradeBlockRoot;
    Ref<Label> CurrentLevelView, UpgradeLevelView;
    Ref<Label> CurrentPowerView, UpgradePowerView;  // may be missing
    Ref<ButtonContent> BuyButtonGold, BuyButtonMoney;
    std::string _placement = "store";

    void BuyClick() { TryBuy(); }
    void HideDialog();
    void UpdateView();

    void OnCreated() override;

protected:
    void Offer(Ref<ItemDataSO> item);
    virtual void TryBuy();
    virtual void OnPurchaseFail() { HideDialog(); }
    virtual void OnPurchased() = 0;

    std::string GetNextValueText(const UpgradeableParameter&, int level, int nextLevel) const override;

private:
    void UpdateStats();
};

class GetWeaponDialog : public GetItemDialog {
    COMPONENT(GetWeaponDialog, GetItemDialog)
public:
    EquipmentSlots TargetSlot = EquipmentSlots::None;

    void SetData(Ref<WeaponDataSO> item, EquipmentSlots slot);

protected:
    void OnPurchased() override;
};

class GetOutfitDialog : public GetItemDialog {
    COMPONENT(GetOutfitDialog, GetItemDialog)
public:
    OutfitTypes TargetSlot = OutfitTypes::None;

    void SetData(Ref<OutfitDataSO> item, OutfitTypes slot);

protected:
    void OnPurchased() override;
};
