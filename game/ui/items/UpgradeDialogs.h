// Upgrades an item step by step: shows its parameters now and after the next step, and the price.
#pragma once
#include "game/economy/items/OutfitDataSO.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/ui/items/ItemDialog.h"
#include "game/ui/widgets/buttons/ButtonContent.h"
#include "game/ui/widgets/progress/SuccessfulActionView.h"

class UpgradeItemDialog : public ItemDialog {
    COMPONENT(UpgradeItemDialog, ItemDialog)
public:
    Ref<Label> CurrentMainStatView, UpgradeMainStatView;
    std::vector<std::string> _showParameterNames;  // empty: all parameters of the table
    Ref<ButtonContent> UpgradeButton;
    Ref<SceneObject> EquipControl, UnEquipControl;  // one of them is on; both may be missing
    Ref<SuccessfulActionView> SuccessfulView;
    Hook<> UpgradeEvent;

    void SetData(Ref<ItemDataSO> item);
    void UpdateView();
    void TryUpgrade();
    void EquipClick();
    void UnEquipClick();
    bool IsEquipped() const { return GetWorn() == GetItem->Key; }

    void OnCreated() override;
    void OnDestroyed() override;

protected:
    virtual int GetMainStat(int level) const = 0;  // -1: the current level
    std::string GetNextValueText(const UpgradeableParameter& parameter, int, int nextLevel) const override {
        return GetValueText(parameter, nextLevel);
    }
    virtual std::string GetWorn() const = 0;  // the key of the item in its slot
    virtual void Wear(const std::string& key) = 0;
    virtual bool CanPutAway() const { return true; }  // whether the slot may be empty
    virtual void OnSetData() {}
    virtual void OnUpgraded() {}

private:
    void FillStats();
};

class UpgradeWeaponDialog : public UpgradeItemDialog {
    COMPONENT(UpgradeWeaponDialog, UpgradeItemDialog)
public:
    EquipmentSlots TargetSlot = EquipmentSlots::None;

protected:
    int GetMainStat(int level) const override;
    std::string GetNameText(const UpgradeableParameter&) const override;
    std::string GetValueText(const UpgradeableParameter&, int level) const override;
    std::string GetWorn() const override;
    void Wear(const std::string& key) override;
    bool CanPutAway() const override {
        return TargetSlot != EquipmentSlots::Main && TargetSlot != EquipmentSlots::Sidearm;
    }
    void OnSetData() override { TargetSlot = Weapon().AllowedSlot; }
    void OnUpgraded() override;

private:
    WeaponDataSO& Weapon() const { return *Cast<WeaponDataSO>(GetItem.Get()); }
};

class UpgradeOutfitDialog : public UpgradeItemDialog {
    COMPONENT(UpgradeOutfitDialog, UpgradeItemDialog)
public:
    OutfitTypes TargetSlot = OutfitTypes::None;

protected:
    int GetMainStat(int level) const override { return Outfit().GetHealth(level); }
    std::string GetWorn() const override;
    void Wear(const std::string& key) override;
    void OnSetData() override { TargetSlot = Outfit().OutfitType; }
    void OnUpgraded() override;

private:
    OutfitDataSO& Outfit() const { return *Cast<OutfitDataSO>(GetItem.Get()); }
};
