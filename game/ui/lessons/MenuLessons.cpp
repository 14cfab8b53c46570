#include "game/ui/lessons/MenuLessons.h"

#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/items/upgrades/UpgradeTableSO.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/campaign/LocationsDataSO.h"
#include "game/ui/dialogs/PopupContainer.h"
#include "game/ui/shop/UpgradeItemDialog.h"

DESCRIBE(BuyWeaponTutorial) {
    FIELDS(TargetWeapon);
}
DESCRIBE(SelectMissionTutorial) {}
DESCRIBE(BuyEquipTutorial) {
    FIELDS(Vest);
}
DESCRIBE(UnlockWeaponTutorial) {
    FIELDS(TargetWeaponKey, EndEvent);
}
DESCRIBE(UpgradeWeaponTutorial) {
    FIELDS(TargetWeapon);
}

static bool CanPay(const GamePurchases::PriceItem& price) {
    return The<GamePurchases::WalletManager>->CanSpend("money", price.Value);
}

// ---- The new gun
bool BuyWeaponTutorial::HasLearnt() const {
    return The<PlayerEquipment>->GetItemFromSlot(EquipmentSlots::Main) == TargetWeapon;
}
MenuLesson::Step BuyWeaponTutorial::Next() {
    const EquipmentScreen& equipment = Equipment();
    auto way = WayTo(ItemsRepository::GetFromKey(TargetWeapon), equipment.InventorySection->MainSlot);
    return way.value_or(Step{3, RectOf(equipment.WeaponSection->PurchasedEquipButton)});
}

// ---- The next mission
void SelectMissionTutorial::OnEnabled() {
    MenuLesson::OnEnabled();
    LevelInfoDialog().PlayButton->Click.Add(this, &SelectMissionTutorial::OnPlay);
}
void SelectMissionTutorial::OnDisabled() {
    if (The<MainMenuController>)
        LevelInfoDialog().PlayButton->Click.Remove(this, &SelectMissionTutorial::OnPlay);
    MenuLesson::OnDisabled();
}
MenuLesson::Step SelectMissionTutorial::Next() {
    if (!The<MainMenuController>->LocationsScreen->IsLive()) return {0, MissionButton()};
    const LevelInfoScreen& mission = LevelInfoDialog();
    if (!mission.PlayButton->Obj().Active()) OpenMission();
    return {1, RectOf(mission.PlayButton), RectOf(mission.PopupView)};
}
void SelectMissionTutorial::OpenMission() const {
    Ref<LocationView> location = The<MainMenuController>->LocationsScreen->SelectedLocationView();
    if (location) location->SelectMission(std::max(location->SelectedMissionIndex, 0));
}

// ---- The first vest
bool BuyEquipTutorial::HasLearnt() const {
    if (!The<PlayerEquipment>->GetOutfit(OutfitTypes::BodyArmor).empty()) return true;
    bool isInWardrobe = Equipment().EquipSection->IsLive();
    return !isInWardrobe && (Tutorial->IsLearnt() || !CanPay(Vest->ShopData.Price));
}
MenuLesson::Step BuyEquipTutorial::Next() {
    const EquipmentScreen& equipment = Equipment();
    const OutfitShop& shop = *equipment.EquipSection;
    if (shop.IsLive() && !Tutorial->IsLearnt()) Tutorial->SetAsComplete();
    if (auto way = WayTo(Vest, equipment.InventorySection->OutfitSlotBody)) return *way;
    bool isOwned = The<ItemAvailabilityService>->IsPurchased(*Vest);
    return {3, RectOf(isOwned ? shop.PurchasedEquipButton : shop.BuyMoneyButton)};
}

// ---- What the shops sell now
bool UnlockWeaponTutorial::HasLearnt() const {
    const WeaponShop& shop = *Equipment().WeaponSection;
    return shop.IsLive() && shop.SelectedItem() && shop.SelectedItem()->Key == TargetWeaponKey;
}
MenuLesson::Step UnlockWeaponTutorial::Next() {
    auto way = WayTo(ItemsRepository::GetFromKey(TargetWeaponKey), Equipment().InventorySection->MainSlot);
    return way.value_or(Step{});
}

// ---- The first improvement
static Ref<UpgradeItemDialog> OpenWorkshop() {
    auto dialogs = The<PopupContainer>;
    return dialogs ? dialogs->Obj().GetComponentInChildren<UpgradeItemDialog>() : nullptr;
}

bool UpgradeWeaponTutorial::HasLearnt() const {
    Ref<ItemDataSO> gun = ItemsRepository::GetFromKey(TargetWeapon);
    int level = gun->Upgrades.GetUpgradeIndex(*gun);
    const UpgradeStage* next = gun->Upgrades.GetUpgradeStage(level + 1);
    return level > 0 || !CanPay(next->GetPrice(GamePurchases::CurrencyTypes::Money));
}
MenuLesson::Step UpgradeWeaponTutorial::Next() {
    if (Ref<UpgradeItemDialog> workshop = OpenWorkshop()) return {4, RectOf(workshop->UpgradeButton)};
    const EquipmentScreen& equipment = Equipment();
    auto way = WayTo(ItemsRepository::GetFromKey(TargetWeapon), equipment.InventorySection->MainSlot);
    return way.value_or(Step{3, RectOf(equipment.WeaponSection->PurchasedUpgradeButton)});
}
std::optional<MenuLesson::Step> UpgradeWeaponTutorial::WayBack() {
    Ref<UpgradeItemDialog> workshop = OpenWorkshop();
    if (!workshop) return MenuLesson::WayBack();
    return Step{5, RectOf(workshop->Obj().GetComponent<Zemko::UISystem::DialogPopup>()->LeaveButton)};
}
