// The equipment page's first section: what the player wears and carries, and how much it helps him. Each
// slot opens the shop that sells items for it.
#pragma once
#include "game/ui/equipment/EquipMenuSlots.h"
#include "game/ui/equipment/EquipmentScreenSection.h"
#include "game/ui/widgets/buttons/TouchRotators.h"

class EquipmentScreen;

class PlayerEquipmentScreen : public EquipmentScreenSection {
    COMPONENT(PlayerEquipmentScreen, EquipmentScreenSection)
public:
    Ref<TouchObjectRotator2> PlayerRotator;
    Ref<Label> HealthView, FirepowerView;
    Ref<EquipMenu_WeaponSlot> MainSlot, SpecialSlot, SidearmSlot;
    Ref<EquipMenu_ItemSlot> MainCharmSlot, SpecialCharmSlot;  // shown only next to a weapon
    Ref<EquipMenu_OutfitSlot> OutfitSlotHead, OutfitSlotBody, OutfitSlotPants, OutfitSlotBoots;
    Ref<EquipMenu_ItemSlot> ClothSkinSlot, ThrowSlot1, UsageSlot1;

    void Init(Ref<EquipmentPreviewController> preview, Ref<EquipmentScreen> screen);
    void UpdateSlots();

    void OnMainCharmSlotClick();
    void OnSpecialCharmSlotClick();
    void OnClothSkinSlotClick();

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    void OnOpen(EquipmentViewState) override { ScreenView().Show(); }

private:
    void OpenOnClick(Component& slot, void (EquipmentScreen::*page)());
    void ShowSupplies(EquipmentSlots slot);
    void OnThrowSlot1Click() { ShowSupplies(EquipmentSlots::Throwable1); }
    void OnUsageSlot1Click() { ShowSupplies(EquipmentSlots::Utility1); }

    Ref<EquipmentScreen> _equipmentScreen;
};
