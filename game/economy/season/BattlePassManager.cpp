#include "game/economy/season/BattlePassManager.h"

#include "game/core/Services.h"
#include "game/core/save/AppDataStorage.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/economy/rewards/RewardsNews.h"

namespace BattlePassModule {

DESCRIBE(BattlePassManager) {
    FIELDS(BattlePassConfig, RewardsDialogAsset, NewLoadedEvent, UpdateEvent, OpenRewardEvent);
    NEEDS(BattlePassConfig);
}

void BattlePassManager::Init(Ref<AppDataStorage> storage, Ref<IPurchasesManager> purchases) {
    _storage = storage;
    _purchasesManager = purchases;
    The<BattlePassManager> = this;
    IPurchasesManager::PurchaseEvent.Add(this, &BattlePassManager::OnPurchase);
    ReloadFromStorage(true);
}
void BattlePassManager::OnDestroyed() {
    IPurchasesManager::PurchaseEvent.Remove(this, &BattlePassManager::OnPurchase);
}

// A new key in the configuration begins a new season: the points and claims of the old one are lost.
void BattlePassManager::ReloadFromStorage(bool canCreateDefault) {
    if (!_storage) return;
    const auto& stored = _storage->Data().BattlePass;
    bool isNew = stored.Key != BattlePassConfig->DefaultData.Key;
    if (isNew && !canCreateDefault) return;
    if (isNew) {
        _storage->Edit([&](AppData& data) { data.BattlePass = BattlePassConfig->DefaultData; });
        _storage->Save();
    }
    if (ActiveBattlePass) {  // a screen that still shows the old season can't claim from it
        ActiveBattlePass->ChangedEvent.RemoveAll(this);
        ActiveBattlePass->OpenRewardEvent.RemoveAll(this);
        ActiveBattlePass->TakeRewardEvent.RemoveAll(this);
    }
    ActiveBattlePass = std::make_shared<BattlePass>(stored, BattlePassConfig);
    ActiveBattlePass->SetPurchased(IsPurchased());
    ActiveBattlePass->ChangedEvent.Add(this, &BattlePassManager::OnChanged);
    ActiveBattlePass->OpenRewardEvent.Add(this, &BattlePassManager::OnOpenReward);
    ActiveBattlePass->TakeRewardEvent.Add(this, &BattlePassManager::OnTakeReward);
    if (isNew) NewLoadedEvent.Invoke();
    UpdateEvent.Invoke();
}

void BattlePassManager::Save() {
    if (!_storage || !ActiveBattlePass) return;
    _storage->Edit([&](AppData& data) { data.BattlePass = ActiveBattlePass->GetData(); });
    _storage->Save();
}
void BattlePassManager::OnChanged() {
    Save();
    UpdateEvent.Invoke();
}

// ---- The premium track
bool BattlePassManager::IsPurchased() const {
    return _purchasesManager && _purchasesManager->IsPurchased(BattlePassConfig->DefaultData.Key);
}
void BattlePassManager::OnPurchase(std::string key, PurchaseActionTypes) {
    if (!ActiveBattlePass || key != BattlePassConfig->DefaultData.Key) return;
    ActiveBattlePass->SetPurchased(IsPurchased());
    // Buying the season late opens prizes of tiers reached long ago.
    if (IsPurchased() && ActiveBattlePass->HasUnclaimed()) OnOpenReward("none");
}

// ---- Rewards
void BattlePassManager::OnTakeReward(std::string itemKey, RewardIndexs index, std::string placement) {
    const auto& tiers = BattlePassConfig->Items;
    auto tier = std::find_if(tiers.begin(), tiers.end(), [&](auto& it) { return it && it->Key == itemKey; });
    if (tier == tiers.end()) return LogError("Item {0} not found in config", itemKey);
    bool isFree = index == RewardIndexs::Free;
    GameRewards::RewardData reward = (isFree ? (*tier)->FreeReward : (*tier)->PremReward).GetReward();
    GameRewards::RewardDataApplyer::ApplyReward(reward, placement);

    bool isEquipped = isFree ? (*tier)->FreeAutoEquip : (*tier)->PremAutoEquip;
    bool isItem = reward.ItemType == GameRewards::RewardData::RewardTypes::Item;
    auto* weapon = isItem ? Cast<WeaponDataSO>(reward.GetItemData().Get()) : nullptr;
    if (isEquipped && weapon && weapon->AllowedSlot != EquipmentSlots::None)
        The<PlayerEquipment>->SetItemToSlot(weapon->Key, weapon->AllowedSlot);
    if (RewardsDialogAsset) GameRewards::ShowRewardsEvent.Raise(RewardsDialogAsset, {reward});
}

}  // namespace BattlePassModule
