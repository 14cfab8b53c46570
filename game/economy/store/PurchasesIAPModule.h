// Keeps the purchase records in step with the store, and starts the payouts.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"
#include "game/economy/store/IAPManager.h"
#include "game/economy/store/IAPModulePayoutsProcessor.h"

namespace Zemko::PurchasesSystem {

class PurchasesIAPModule : public Component {
    COMPONENT(PurchasesIAPModule, Component)
public:
    using Product = platform::StoreProduct;

    Ref<IAP::IAPManager> IapManager;  // the store front

    void Init(Ref<IPurchasesManager> purchasesManager,
              std::shared_ptr<IAP::IPayoutsProcessor> payoutsProcessor);
    void Dispose();
    void DeleteIAPs();  // forgets everything bought in the store

    void OnDestroyed() override { Dispose(); }

private:
    void OnInitialized(const std::vector<Product>&);
    void OnStart(const Product&);
    void OnFail(const Product&, std::string);
    void OnSuccess(const Product&);
    void OnRemove(const Product&);
    void OnRestore(const Product&);
    void Apply(const Product&, PurchaseActionTypes);

    bool _inited = false;
    Ref<IPurchasesManager> _purchasesManager;
    std::shared_ptr<IAP::IPayoutsProcessor> _payoutsProcessor;
};

}  // namespace Zemko::PurchasesSystem
