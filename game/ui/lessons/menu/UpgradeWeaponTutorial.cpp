/*
 * Leads through the shop and the upgrade dialog to a gun's first upgrade. The dialog is looked for
 * before the pages, both on the way there and back, since it opens on top of them.
 */
#include "game/ui/lessons/menu/UpgradeWeaponTutorial.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/items/upgrades/UpgradeTableSO.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/ui/dialogs/PopupContainer.h"
#include "game/ui/items/UpgradeDialogs.h"

DESCRIBE(UpgradeWeaponTutorial) {
    FIELDS(TargetWeapon);
}

static Ref<UpgradeItemDialog> OpenWorkshop() {
    auto dialogs = The<PopupContainer>;
    return dialogs ? dialogs->Obj().GetComponentInChildren<UpgradeItemDialog>() : nullptr;
}

bool UpgradeWeaponTutorial::HasLearnt() const {
    Ref<ItemDataSO> gun = ItemsRepository::GetFromKey(TargetWeapon);
    int level = gun->Upgrades.GetUpgradeIndex(*gun);
    const UpgradeStage* next = gun->Upgrades.GetUpgradeStage(level + 1);
    // The order matters: next is read only while the gun has no upgrade, so a gun without a
    // further stage doesn't get that far. At level 0 it is the price of stage 1 that he must be
    // able to pay.
    return level > 0 || !CanPay(next->GetPrice(GamePurchases::CurrencyTypes::Money));
}
MenuLesson::Step UpgradeWeaponTutorial::Next() {
    if (Ref<UpgradeItemDialog> workshop = OpenWorkshop()) return {4, RectOf(workshop->UpgradeButton)};
    const EquipmentScreen& equipment = Equipment();
    auto way = WayTo(ItemsRepository::GetFromKey(TargetWeapon), equipment.InventorySection->MainSlot);
    // Step 3 opens the dialog, and the test above then takes over with step 4.
    return way.value_or(Step{3, RectOf(equipment.WeaponSection->PurchasedUpgradeButton)});
}
std::optional<MenuLesson::Step> UpgradeWeaponTutorial::WayBack() {
    Ref<UpgradeItemDialog> workshop = OpenWorkshop();
    if (!workshop) return MenuLesson::WayBack();
    // Once the dialog is closed, the base leads on with the last two texts, which are 6 and 7 if
    // there are eight.
    return Step{5, RectOf(workshop->Obj().GetComponent<Zemko::UISystem::DialogPopup>()->LeaveButton)};
}
