// A test season to play with: it changes neither the player's season nor what the player owns.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"
#include "game/economy/season/BattlePass.h"

class FakePurchasesManager final : public Zemko::PurchasesSystem::IPurchasesManager {
public:
    void Init(std::shared_ptr<Zemko::PurchasesSystem::IPurchasesStorage>) override {}
    bool IsPurchased(const std::string& key) const override;
    void Buy(const std::string& key) override;
    void Restore(const std::string&) override {}
    void Remove(const std::string& key) override { std::erase(_purchases, key); }

private:
    std::vector<std::string> _purchases;
};

class BattlePassTester : public Component {
    COMPONENT(BattlePassTester, Component)
public:
    Ref<BattlePassDataSO> BattlePassConfig;
    std::shared_ptr<BattlePassModule::BattlePass> ActiveBattlePass;
    Ref<Prefab> PopupPrefab;  // a dialog with a BattlePassRewardsScreen

    void OpenPopup();
    void ClosePopup();
    void AddPoints();
    void RemovePoints();
    void ResetItems();
    void BuyPass();
    void SellPass();

    void OnStarted() override;

private:
    static constexpr const char* _saveKey = "battlepass_testdata";
    void Save();
    FakePurchasesManager _purchasesManager;
    Ref<SceneObject> _instancedPopup;
};
