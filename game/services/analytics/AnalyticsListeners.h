// What happens in the game, told to the analytics services.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"
#include "game/economy/store/IAPProducts.h"
#include "game/economy/wallet/TransactionData.h"
#include "game/levels/awards/AchievementDataSO.h"
#include "platform/Store.h"

struct DamageData;
class PlayerHealth;

// Purchases in the store.
class IAPAnalytics : public Component {
    COMPONENT(IAPAnalytics, Component)
public:
    // A store button was pressed; purchases from now on come from there.
    void OnIAPClick(const std::string& productId, const std::string& placement);
    std::string GetPlacement(const platform::StoreProduct&) const { return _lastPlacement; }

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnSuccess(const platform::StoreProduct&);
    void OnFail(const platform::StoreProduct&, std::string message);

    std::string _lastPlacement = "none";
};

// Beside a store button: where the player bought.
class IAPButtonAnalytics : public Component {
    COMPONENT(IAPButtonAnalytics, Component)
public:
    std::string Placement = "store";
    void OnCreated() override;

private:
    void OnClick(Ref<Zemko::PurchasesSystem::IAP::IAPProductDataSO> product);
};

// Money and gold: bound to the wallet's update event.
class CurrencyManagerAnalytics : public Component {
    COMPONENT(CurrencyManagerAnalytics, Component)
public:
    void OnTransaction(GamePurchases::TransactionData transaction);
};

class PurchasesAnalytics : public Component {
    COMPONENT(PurchasesAnalytics, Component)
public:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnPurchase(std::string key, Zemko::PurchasesSystem::PurchaseActionTypes);
};

class AchievementsAnalyticsSystem : public Component {
    COMPONENT(AchievementsAnalyticsSystem, Component)
public:
    void OnStarted() override;

private:
    void OnReward(Ref<Achievements::AchievementDataSO>);
};

// A level from its start to its end, and what the player went through in it.
class LevelAnalytics : public Component {
    COMPONENT(LevelAnalytics, Component)
public:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnStartLevel();
    void OnEndLevel(bool isWon);
    void OnWinLevel() { OnEndLevel(true); }
    void OnFailLevel() { OnEndLevel(false); }
    void OnHealthItemUsed(float) { ++_medkitUsedCount; }
    void OnHealthChanged(float health);
    void OnApplyCompleteLevel(int globalLevelIndex);
    void ResetStatistics();

    Ref<PlayerHealth> _playerHealth;
    float _playerStartHealth = 0, _playerDamageTaken = 0, _lastPlayerHealth = 0;
    int _medkitUsedCount = 0;
};

// Below the player: what killed him.
class PlayerAnalyst : public Component {
    COMPONENT(PlayerAnalyst, Component)
public:
    void OnStarted() override;

private:
    void OnDead(DamageData);
};
