// Gives the player what a product pays.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"
#include "platform/store/IStore.h"

namespace Zemko::PurchasesSystem::IAP {

class IPayoutsProcessor {
public:
    virtual ~IPayoutsProcessor() = default;
    virtual void Init(Ref<IPurchasesManager>) = 0;
    virtual void PayoutsProcessing(const platform::StoreProduct&, PurchaseActionTypes action,
                                   bool isFirstPurchase) = 0;
};

class IAPModulePayoutsProcessor : public IPayoutsProcessor {
public:
    // "first_buy_x2" in a payout's data: twice as much the first time.
    static constexpr const char* FirstBuyX_Key = "first_buy_x";

    void Init(Ref<IPurchasesManager> purchasesManager) override { _purchasesManager = purchasesManager; }
    void PayoutsProcessing(const platform::StoreProduct&, PurchaseActionTypes action,
                           bool isFirstPurchase) override;

    static std::optional<int> GetModifier(const std::string& key, const std::string& data);

private:
    void Pay(const platform::StorePayout&, const std::string& productId, PurchaseActionTypes,
             bool isFirstPurchase);

    Ref<IPurchasesManager> _purchasesManager;
    std::string _log;
};

}  // namespace Zemko::PurchasesSystem::IAP
