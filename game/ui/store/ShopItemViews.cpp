/*
 * Runs the store tiles that pay with items for watched videos, and keeps their counters current.
 * In the summary tiles the reward controller's events drive the work: progress only redraws, while
 * an applied reward goes through OnReward to the subclass and then redraws. The item counts are
 * read from the player's equipment at every redraw and never stored in a tile. A tile listens to
 * the equipment only while it is enabled, so OnEnabled also redraws to catch up with changes
 * missed in between.
 */
#include "game/ui/store/ShopItemViews.h"

#include "game/core/Services.h"
#include "game/economy/owned/PlayerEquipment.h"

DESCRIBE(SummaryRewardShopItemView) {
    FIELDS(ViewsCounter, RewardController);
    NEEDS(RewardController);
}
DESCRIBE(UsageItemShopItemView) {
    FIELDS(Count, CountView, ItemCountView, ItemKey, RewardKey);
}
DESCRIBE(GrenadeVipShopItemView) {
    FIELDS(WeaponData, ItemCountView, ItemcountMax, DisableIsFull);
    NEEDS(WeaponData, ItemCountView);
    METHODS(OnReward);
}

static int CountOf(const std::string& key) {
    auto equipment = The<PlayerEquipment>;
    return equipment ? equipment->GetItemCount(key) : 0;  // 0 without the game's services
}

// The counts also change when the player buys other items on the page.
template <class Tile>
static void ListenToEquipment(Tile& tile, bool listens) {
    auto equipment = The<PlayerEquipment>;
    if (!equipment) return;
    // UpdateView is virtual in the summary tiles, so the pointer taken from the base class still
    // calls the subclass's version.
    if (listens) equipment->EquipChangedEvent.Add(&tile, &Tile::UpdateView);
    else equipment->EquipChangedEvent.Remove(&tile, &Tile::UpdateView);
}

// ---- Items for several videos
void SummaryRewardShopItemView::OnCreated() {
    RewardController->ProgressResetEvent.Add(this, &SummaryRewardShopItemView::UpdateView);
    RewardController->ProgressChangedEvent.Add(this, &SummaryRewardShopItemView::OnProgress);
    RewardController->RewardAppliedEvent.Add(this, &SummaryRewardShopItemView::OnApplied);
    OnAwake();
}
void SummaryRewardShopItemView::OnEnabled() {
    ListenToEquipment(*this, true);
    UpdateView();
}
void SummaryRewardShopItemView::OnDisabled() {
    ListenToEquipment(*this, false);
}
void SummaryRewardShopItemView::OnApplied() {
    // The item is added before the redraw, so the new text already includes it.
    OnReward();
    UpdateView();
}
void SummaryRewardShopItemView::UpdateView() {
    if (ViewsCounter)
        ViewsCounter->SetText(
            Format("{0}/{1}", RewardController->ViewsCount(), RewardController->RequiredViews));
}

void UsageItemShopItemView::OnAwake() {
    RewardController->RewardKey = RewardKey;
    if (CountView) CountView->SetText(Format("x{0}", Count));
    UpdateView();
}
void UsageItemShopItemView::UpdateView() {
    SummaryRewardShopItemView::UpdateView();
    if (ItemCountView) ItemCountView->SetText(Format("HAVE: x{0}", CountOf(ItemKey)));
}
void UsageItemShopItemView::OnReward() {
    The<PlayerEquipment>->AddItemCount(ItemKey, 1);
}

// ---- Grenades
void GrenadeVipShopItemView::OnEnabled() {
    ListenToEquipment(*this, true);
    UpdateView();
}
void GrenadeVipShopItemView::OnDisabled() {
    ListenToEquipment(*this, false);
}
void GrenadeVipShopItemView::SetData(Ref<ItemDataSO> item) {
    ItemData = item;
    UpdateView();
}
void GrenadeVipShopItemView::UpdateView() {
    if (!WeaponData) return;
    int count = CountOf(WeaponData->Key);
    ItemCountView->SetText(Format("HAVE: {0}/{1}", count, ItemcountMax));
    // With ItemcountMax 3, a count of 2 shows "HAVE: 2/3" and keeps these objects active; a count
    // of 3 switches them off.
    for (const Ref<SceneObject>& object : DisableIsFull) object->SetActive(count < ItemcountMax);
}
void GrenadeVipShopItemView::OnReward() {
    // Writes the new total, not a difference: 2 owned becomes 3.
    The<PlayerEquipment>->SetItemCount(WeaponData->Key, CountOf(WeaponData->Key) + 1);
    UpdateView();
}
