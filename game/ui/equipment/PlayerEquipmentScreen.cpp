/*
 * Shows the saved equipment in the slots and turns clicks on them into calls to the page.
 * UpdateSlots refills everything at once, on enabling and at each change of equipment while the
 * section is enabled. Init has to come before any click, since it stores the page and binds most
 * of the buttons.
 */
#include "game/ui/equipment/PlayerEquipmentScreen.h"

#include "engine/ui/controls/Button.h"
#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/ui/equipment/EquipmentScreen.h"

DESCRIBE(PlayerEquipmentScreen) {
    FIELDS(PlayerRotator, HealthView, FirepowerView, MainSlot, SpecialSlot, SidearmSlot, MainCharmSlot,
           SpecialCharmSlot, OutfitSlotHead, OutfitSlotBody, OutfitSlotPants, OutfitSlotBoots, ClothSkinSlot,
           ThrowSlot1, UsageSlot1);
    NEEDS(PlayerRotator, HealthView, FirepowerView, MainSlot, SpecialSlot, SidearmSlot, MainCharmSlot,
          SpecialCharmSlot, OutfitSlotHead, OutfitSlotBody, OutfitSlotPants, OutfitSlotBoots, ClothSkinSlot,
          ThrowSlot1, UsageSlot1);
    METHODS(OnMainCharmSlotClick, OnSpecialCharmSlotClick, OnClothSkinSlotClick);
}

// ---- Setup
void PlayerEquipmentScreen::Init(Ref<EquipmentPreviewController> preview, Ref<EquipmentScreen> screen) {
    // Has to be stored first, because OpenOnClick registers it as the receiver of the clicks.
    _equipmentScreen = screen;
    OpenOnClick(*MainSlot, &EquipmentScreen::ShowMainWeapon);
    OpenOnClick(*SpecialSlot, &EquipmentScreen::ShowSpecialWeapon);
    OpenOnClick(*SidearmSlot, &EquipmentScreen::ShowSidearmWeapon);
    OpenOnClick(*OutfitSlotHead, &EquipmentScreen::ShowHead);
    OpenOnClick(*OutfitSlotBody, &EquipmentScreen::ShowBody);
    OpenOnClick(*OutfitSlotPants, &EquipmentScreen::ShowLegs);
    OpenOnClick(*OutfitSlotBoots, &EquipmentScreen::ShowFoot);
    // These two go through handlers of this class, because what they open depends on what the slot
    // holds at the moment of the click. The slots above lead to a fixed tab.
    ThrowSlot1->Obj().GetComponent<Button>()->Click.Add(this, &PlayerEquipmentScreen::OnThrowSlot1Click);
    UsageSlot1->Obj().GetComponent<Button>()->Click.Add(this, &PlayerEquipmentScreen::OnUsageSlot1Click);
    PlayerRotator->Target = preview->GetPreviewTransform();
}
// The button calls the page directly, so only methods of the page without arguments fit here.
void PlayerEquipmentScreen::OpenOnClick(Component& slot, void (EquipmentScreen::*page)()) {
    slot.Obj().GetComponent<Button>()->Click.Add(_equipmentScreen.Get(), page);
}

void PlayerEquipmentScreen::OnEnabled() {
    auto saved = The<PlayerEquipment>;
    // UpdateSlots reads the saved equipment without a check, so it must not run when there is
    // none.
    if (!saved) return;
    saved->EquipChangedEvent.Add(this, &PlayerEquipmentScreen::UpdateSlots);
    // Catches up with changes made while the section was disabled and not subscribed.
    UpdateSlots();
}
void PlayerEquipmentScreen::OnDisabled() {
    // Checked again, as the saved equipment may be gone by the time the section is disabled.
    if (auto saved = The<PlayerEquipment>)
        saved->EquipChangedEvent.Remove(this, &PlayerEquipmentScreen::UpdateSlots);
    PlayerRotator->ResetInertia();
}

// ---- What the slots show
void PlayerEquipmentScreen::UpdateSlots() {
    const PlayerEquipment& saved = *The<PlayerEquipment>;
    // The saved equipment holds keys, and the repository turns them into items of the type each
    // slot needs. The result may be null, and it is passed on to the slot like that.
    auto weapon = [&](EquipmentSlots slot) {
        return ItemsRepository::GetFromKey<WeaponDataSO>(saved.GetItemFromSlot(slot));
    };
    auto outfit = [&](OutfitTypes type) {
        return ItemsRepository::GetFromKey<OutfitDataSO>(saved.GetOutfit(type));
    };
    auto item = [&](EquipmentSlots slot) { return ItemsRepository::GetFromKey(saved.GetItemFromSlot(slot)); };

    Ref<WeaponDataSO> main = weapon(EquipmentSlots::Main), special = weapon(EquipmentSlots::Special);
    MainSlot->SetData(main);
    // Hidden when no main weapon is found, as a charm needs a weapon to hang on.
    MainCharmSlot->Obj().SetActive(bool(main));
    MainCharmSlot->SetLocked(true);
    SpecialSlot->SetData(special);
    SpecialCharmSlot->Obj().SetActive(bool(special));
    SpecialCharmSlot->SetLocked(true);
    SidearmSlot->SetData(weapon(EquipmentSlots::Sidearm));

    OutfitSlotHead->SetData(outfit(OutfitTypes::Headgear));
    OutfitSlotBody->SetData(outfit(OutfitTypes::BodyArmor));
    OutfitSlotPants->SetData(outfit(OutfitTypes::Pants));
    OutfitSlotBoots->SetData(outfit(OutfitTypes::Boots));
    ClothSkinSlot->SetLocked(true);

    ThrowSlot1->SetData(item(EquipmentSlots::Throwable1));
    UsageSlot1->SetData(item(EquipmentSlots::Utility1));
    // Both totals come from the saved equipment; nothing is added up from the slots here.
    HealthView->SetText(GameConfig::FormatNumber(saved.GetTotalPlayerHealth()));
    FirepowerView->SetText(GameConfig::FormatNumber(saved.GetTotalDamage()));
}

// ---- Opening the shops
void PlayerEquipmentScreen::ShowSupplies(EquipmentSlots slot) {
    if (!_equipmentScreen) return;
    // Looked up again at the click instead of being taken from the slot's view. With an item in
    // Throwable1, the ammo tab opens with that item selected; with none, the tab just opens.
    Ref<ItemDataSO> item = ItemsRepository::GetFromKey(The<PlayerEquipment>->GetItemFromSlot(slot));
    if (item) _equipmentScreen->ShowAmmoWithItem(item);
    else _equipmentScreen->ShowAmmo();
}
void PlayerEquipmentScreen::OnMainCharmSlotClick() {
    // The slot travels in the view state and becomes SlotType of the charms shop, which decides
    // whose charm is previewed and changed.
    if (_equipmentScreen) _equipmentScreen->ShowCharms(EquipmentSlots::Main);
}
void PlayerEquipmentScreen::OnSpecialCharmSlotClick() {
    if (_equipmentScreen) _equipmentScreen->ShowCharms(EquipmentSlots::Special);
}
void PlayerEquipmentScreen::OnClothSkinSlotClick() {
    if (_equipmentScreen) _equipmentScreen->ShowCloth();
}
