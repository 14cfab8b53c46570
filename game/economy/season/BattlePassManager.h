// Loads the season, saves each of its changes and hands out its rewards.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"
#include "game/economy/season/BattlePass.h"

class AppDataStorage;

namespace BattlePassModule {

class BattlePassManager : public Component {
    COMPONENT(BattlePassManager, Component)
public:
    using IPurchasesManager = Zemko::PurchasesSystem::IPurchasesManager;

    Ref<BattlePassDataSO> BattlePassConfig;
    Ref<Prefab> RewardsDialogAsset;  // shows what was claimed
    Hook<> NewLoadedEvent;           // a new season begins
    Hook<> UpdateEvent;
    Hook<std::string> OpenRewardEvent;

    std::shared_ptr<BattlePass> ActiveBattlePass;

    void Init(Ref<AppDataStorage> storage, Ref<IPurchasesManager> purchases);
    void ReloadFromStorage(bool canCreateDefault);
    bool IsUnlocked(int levelIndex) const { return levelIndex >= BattlePassConfig->UnlockLevelIndex; }
    bool IsPurchased() const;
    void Save();

    void OnDestroyed() override;

private:
    using PurchaseActionTypes = Zemko::PurchasesSystem::PurchaseActionTypes;
    void OnChanged();
    void OnOpenReward(std::string text) { OpenRewardEvent.Invoke(text); }
    void OnTakeReward(std::string itemKey, RewardIndexs index, std::string placement);
    void OnPurchase(std::string key, PurchaseActionTypes);

    Ref<IPurchasesManager> _purchasesManager;
    Ref<AppDataStorage> _storage;
};

}  // namespace BattlePassModule
