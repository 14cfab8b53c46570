/*
 * Offers charms for the weapon in SlotType, which is set on opening and then steers the preview,
 * the equipped check and the saving. Charms priced in Reward take their own path: the reward
 * button starts a video, each finished video is counted, and the one that completes the price
 * gives the charm and puts it on.
 */
#include "game/ui/equipment/shops/CharmsShop.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/wallet/CurrencyTypes.h"
#include "game/services/ads/SummaryReward.h"

using GamePurchases::CurrencyTypes;

// Seconds. The button lies where the player has just bought the charm, or put it on.
static constexpr double kDoubleTap = 0.4;

DESCRIBE(CharmsShop) {
    FIELDS(SlotType, ItemsList, CharmViewTemplate, SeasonalItemsList, CharmSeasonViewTemplate, BuyRewardBlock,
           RewardButton, RewardedVideoPlacement, RewardedVideo, SummaryRewardView, UnequipButton);
    NEEDS(ItemsList, CharmViewTemplate, CharmSeasonViewTemplate, BuyRewardBlock, RewardButton, RewardedVideo,
          SummaryRewardView, UnequipButton);
    METHODS(OnUnequipSelected);
}

void CharmsShop::Init(Ref<EquipmentPreviewController> previewController) {
    TileShop::Init(previewController);
    RewardedVideo->Placement = RewardedVideoPlacement;
    RewardedVideo->EndVideoComplete.Add(this, &CharmsShop::OnRewardedVideoComplete);
    RewardButton->Click.Add(this, &CharmsShop::OnRewardButtonPressed);
    UnequipButton->Click.Add(this, &CharmsShop::OnUnequipSelected);
}

// ---- The tiles and the preview
void CharmsShop::OnOpen(EquipmentViewState state) {
    ScreenView().Show();
    // Set before the rest, because ShowWeapon and IsEquipped depend on it.
    SlotType = state.SlotType;
    RebuildItems();
    // A charm picked for one weapon should not stay selected when the shop opens for another.
    _selectedItemData = nullptr;
    ShowWeapon();
    RefreshSelection();
}
void CharmsShop::OnApplyPreview(EquipmentViewState) {
    // The reset comes first; done last, it would undo the charm being tried.
    _previewController->ResetToLoadout();
    ShowWeapon();
    Preview(_selectedItemData);
}
void CharmsShop::ShowWeapon() {
    _previewController->FocusWeaponCharm();
    // The preview counts weapons from 0, the main one; the special one is 1. Any other slot also
    // shows the main weapon.
    _previewController->ShowWeaponSlot(SlotType == EquipmentSlots::Special ? 1 : 0);
}
void CharmsShop::Preview(const Ref<ItemDataSO>& charm) {
    _previewController->PreviewCharmItem(SlotType, charm);
}
void CharmsShop::BuildItems() {
    std::vector<Ref<ItemDataSO>> seasonal;
    if (SeasonalItemsList) seasonal = SeasonalItemsList->Items;
    for (const Ref<ItemDataSO>& charm : seasonal) AddItemView(charm, CharmSeasonViewTemplate);
    // A charm in both lists gets only its seasonal tile. With A and B seasonal and B and C in this
    // list, the tiles are A, B and, if visible, C. Seasonal charms are shown without the
    // visibility check.
    for (const Ref<ItemDataSO>& charm : ItemsList->Items)
        if (The<ItemAvailabilityService>->IsVisible(*charm) && !std::ranges::count(seasonal, charm))
            AddItemView(charm, CharmViewTemplate);
}
void CharmsShop::OnUpdateControls(const ItemDeal& deal) {
    bool costsVideos = deal.CanBuy && deal.Price.Type == CurrencyTypes::Reward;
    BuyRewardBlock->SetActive(costsVideos);
    // Shows videos watched against videos needed: one view of a charm that costs three reads
    // "1/3".
    if (costsVideos)
        SummaryRewardView->SetText(
            Format("{0}/{1}", SummaryReward::GetViewsCount(_selectedItemData->Key), deal.Price.Value));
    UnequipButton->Obj().SetActive(deal.CanTake && IsEquipped(*_selectedItemData));
}

// ---- Putting charms on the weapon
bool CharmsShop::IsEquipped(const ItemDataSO& charm) const {
    return The<PlayerEquipment>->GetCharm(SlotType) == charm.Key;
}
void CharmsShop::Equip(const ItemDataSO& charm) {
    The<PlayerEquipment>->SetCharm(SlotType, charm.Key);
    // Starts the short time in which OnUnequipSelected ignores presses.
    _equippedAt = Time::Real;
}
void CharmsShop::OnUnequipSelected() {
    // With a charm put on at 10.0, a press at 10.3 is ignored and one at 10.5 takes it off. The
    // initial -1 keeps the first press from being blocked.
    if (Time::Real < _equippedAt + kDoubleTap) return;
    The<PlayerEquipment>->SetCharm(SlotType, "");
}

// ---- Paying with videos
void CharmsShop::OnBuySelected() {
    // Reward charms are turned away here, so the ordinary purchase only sees other currencies.
    if (_selectedItemData && _selectedItemData->ShopData.Price.Type == CurrencyTypes::Reward)
        return LogError("CharmsShop reward purchases must be started from RewardButton.");
    TileShop::OnBuySelected();
}
void CharmsShop::OnRewardButtonPressed() {
    if (!_selectedItemData) return LogError("CharmsShop reward button pressed without selected item.");
    if (_selectedItemData->ShopData.Price.Type != CurrencyTypes::Reward)
        return LogError("CharmsShop reward button pressed for non-reward item {0}.", _selectedItemData->Key);
    // Kept apart from the selection, which may change while the video runs; the view must count
    // for the charm it was started for.
    _pendingRewardItemData = _selectedItemData;
    RewardedVideo->Show();
}
void CharmsShop::OnRewardedVideoComplete() {
    // Emptied at once, so each press of the button pays for one view at most.
    Ref<ItemDataSO> charm = std::exchange(_pendingRewardItemData, nullptr);
    if (!charm) return LogError("CharmsShop received reward completion without pending item.");
    // Until AddView reports that the price is reached, only the count grows.
    if (SummaryReward::AddView(charm->Key, charm->ShopData.Price.Value)) {
        ItemDeal::Give(*charm, false);
        PutOnBought(charm);
    }
    // Needed in both cases: either the count or the ownership has just changed.
    UpdateView();
}
