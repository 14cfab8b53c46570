#include "game/economy/store/PurchasesIAPModule.h"

#include "game/core/Services.h"
#include "game/economy/store/PurchaseLedger.h"

namespace Zemko::PurchasesSystem {

using IAP::IAPManager;
using platform::ProductKind;

DESCRIBE(PurchasesIAPModule) {
    FIELDS(IapManager);
    NEEDS(IapManager);
    METHODS(DeleteIAPs);
}

void PurchasesIAPModule::Init(Ref<IPurchasesManager> purchasesManager,
                              std::shared_ptr<IAP::IPayoutsProcessor> payoutsProcessor) {
    if (_inited) return;
    _purchasesManager = purchasesManager;
    The<PurchasesIAPModule> = this;
    _payoutsProcessor = std::move(payoutsProcessor);
    _payoutsProcessor->Init(purchasesManager);
    IAPManager::InitializedEvent.Add(this, &PurchasesIAPModule::OnInitialized);
    IAPManager::PurchaseStartEvent.Add(this, &PurchasesIAPModule::OnStart);
    IAPManager::PurchaseFailEvent.Add(this, &PurchasesIAPModule::OnFail);
    IAPManager::PurchaseSuccessEvent.Add(this, &PurchasesIAPModule::OnSuccess);
    IAPManager::PurchaseRemoveEvent.Add(this, &PurchasesIAPModule::OnRemove);
    IAPManager::PurchaseRestoreEvent.Add(this, &PurchasesIAPModule::OnRestore);
    IapManager->Init();
    _inited = true;
}

void PurchasesIAPModule::Dispose() {
    if (!_inited) return;
    IAPManager::InitializedEvent.Remove(this, &PurchasesIAPModule::OnInitialized);
    IAPManager::PurchaseStartEvent.Remove(this, &PurchasesIAPModule::OnStart);
    IAPManager::PurchaseFailEvent.Remove(this, &PurchasesIAPModule::OnFail);
    IAPManager::PurchaseSuccessEvent.Remove(this, &PurchasesIAPModule::OnSuccess);
    IAPManager::PurchaseRemoveEvent.Remove(this, &PurchasesIAPModule::OnRemove);
    IAPManager::PurchaseRestoreEvent.Remove(this, &PurchasesIAPModule::OnRestore);
    _inited = false;
}

// The payouts come first, since they depend on whether the product is already recorded.
void PurchasesIAPModule::Apply(const Product& product, PurchaseActionTypes action) {
    const std::string& id = product.Definition.Id;
    if (action == PurchaseActionTypes::Buy && !PurchaseLedger::TryPay(product.TransactionId))
        return LogInfo("[IAPModule] {0} was delivered again", id);
    bool isFirst = action == PurchaseActionTypes::Buy && !_purchasesManager->IsPurchased(id);
    _payoutsProcessor->PayoutsProcessing(product, action, isFirst);
    _purchasesManager->Apply(id, action);
}

void PurchasesIAPModule::OnStart(const Product& product) {
    PurchaseLedger::Start(product.Definition.Id);
}
void PurchasesIAPModule::OnFail(const Product& product, std::string) {
    PurchaseLedger::Cancel(product.Definition.Id);
}
void PurchasesIAPModule::OnSuccess(const Product& product) {
    PurchaseLedger::TryFinish(product.Definition.Id);
    if (product.Definition.Kind == ProductKind::Subscription && !product.IsSubscriptionActive) return;
    Apply(product, PurchaseActionTypes::Buy);
}

void PurchasesIAPModule::OnRemove(const Product& product) {
    if (product.Definition.Kind != ProductKind::Consumable) Apply(product, PurchaseActionTypes::Remove);
}

void PurchasesIAPModule::OnRestore(const Product& product) {
    bool isLate = PurchaseLedger::TryFinish(product.Definition.Id);
    switch (product.Definition.Kind) {
        // It was paid for, but the program ended before the player got it.
        case ProductKind::Consumable: return Apply(product, PurchaseActionTypes::Buy);
        case ProductKind::NonConsumable:
            return Apply(product, isLate ? PurchaseActionTypes::Buy : PurchaseActionTypes::Restore);
        case ProductKind::Subscription:
            return Apply(product, product.IsSubscriptionActive ? PurchaseActionTypes::Restore
                                                               : PurchaseActionTypes::Remove);
    }
}

// The store decides which subscriptions are active. Things that it has no receipt for are kept all the same.
void PurchasesIAPModule::OnInitialized(const std::vector<Product>& products) {
    LogInfo("[IAPModule] Fetched purchases");
    for (const Product& product : products) {
        bool recorded = _purchasesManager->IsPurchased(product.Definition.Id);
        if (product.Definition.Kind == ProductKind::Subscription && recorded != product.IsSubscriptionActive)
            Apply(product, recorded ? PurchaseActionTypes::Remove : PurchaseActionTypes::Restore);
        if (product.Definition.Kind == ProductKind::NonConsumable && !recorded && product.HasReceipt)
            Apply(product, PurchaseActionTypes::Restore);
    }
}

void PurchasesIAPModule::DeleteIAPs() {
    for (const Ref<IAP::IAPProductDataSO>& data : IapManager->GetProductsDataCollection())
        if (data) _purchasesManager->Remove(data->ID);
}

}  // namespace Zemko::PurchasesSystem
