#include "game/economy/store/IAPManager.h"

#include "platform/Service.h"
#include "platform/device/Device.h"

namespace Zemko::PurchasesSystem::IAP {

using Store = platform::Service<platform::IStore>;

DESCRIBE(IAPManager) {
    FIELDS(Catalog);
    NEEDS(Catalog);
    METHODS(BuyProduct, RemoveProduct, RestorePurchases, RefreshButtons);
}

// ---- Starting
void IAPManager::Init() {
    if (The<IAPManager> && The<IAPManager> != this) return LogError("Trying to initialize a second instance");
    The<IAPManager> = this;
    if (_state == States::Initialization || _state == States::Ready) return;
    _state = States::Initialization;
    std::vector<platform::ProductDefinition> products;
    for (const Ref<IAPProductDataSO>& data : Catalog->Items) {
        if (!data) continue;
        auto own = [&](const std::string& id) { return id == data->ID ? "" : id; };
        products.push_back({data->ID, own(data->GoogleID), own(data->AppleID), data->Type, data->Title,
                            data->GetPrice(), data->Payouts});
    }
    Store::Get().Initialize(std::move(products), this);
}

void IAPManager::OnInitialized() {
    _state = States::Ready;
    RefreshButtons();
    InitializedEvent.Raise(Store::Get().Products());
    LogInfo("[IAP]: Stop reinit watchdog");
    StopRoutine(_watchdog);
}

void IAPManager::OnInitializeFailed(const std::string& reason, const std::string& message) {
    _state = States::Fail;
    LogError("[IAP]: Init failed: {0} {1}", reason, message);
    LogInfo("[IAP]: Run reinit watchdog");
    if (!_watchdog) StartRoutine(_watchdog, RunWatchdog());
}

Routine IAPManager::RunWatchdog() {
    for (;;) {
        bool isOnline = platform::Device::Reachability() != platform::Reachability::NotReachable;
        if (isOnline && _state == States::Fail) {
            Init();
            co_await NextFrame{};
        }
        co_await Seconds{5};
    }
}

// ---- Buying
bool IAPManager::IsReady() const {
    if (_state != States::Ready) LogError("[IAP] Not initialized");
    return _state == States::Ready;
}

const IAPManager::Product* IAPManager::GetProduct(const std::string& productId) const {
    if (!IsReady()) return nullptr;
    for (const Product& product : Store::Get().Products())
        if (product.Definition.Id == productId) return &product;
    return nullptr;
}

void IAPManager::BuyProduct(std::string productId) {
    if (!IsReady() || IsBuying()) return;
    const Product* product = GetProduct(productId);
    if (!product || !product->IsAvailable) return;
    _purchaseContext = {productId, PurchaseContextTypes::User};
    Store::Get().Purchase(productId);
    PurchaseStartEvent.Raise(*product);
}

void IAPManager::EndPurchase() {
    _purchaseContext = {};
}

// An error in a button must not cost the player the purchase.
template <class F>
static void ForButtons(Inactive inactive, F call) {
    for (const Ref<IStoreButton>& button : World::FindAll<IStoreButton>(inactive)) {
        try {
            call(*button);
        } catch (const std::exception& error) {
            LogError("[IAP] a button failed: {0}", error.what());
        }
    }
}

// A delivery that isn't the purchase in progress belongs to an earlier one.
void IAPManager::ProcessPurchase(const Product& product) {
    const std::string id = product.Definition.Id;
    bool isUsers = IsBuying() && _purchaseContext.ID == id;
    if (isUsers) EndPurchase();
    else if (_restoredProducts.contains(id)) return LogInfo("[IAP] Skipping duplicate restore for: {0}", id);
    ForButtons(Inactive::Skip, [&](IStoreButton& button) {
        if (button.ProductId() == id) button.OnPurchaseSuccess();
    });
    if (isUsers) return PurchaseSuccessEvent.Raise(product);
    if (product.Definition.Kind != platform::ProductKind::Consumable) _restoredProducts.insert(id);
    PurchaseRestoreEvent.Raise(product);
}

void IAPManager::OnPurchaseFailed(const Product& product, const std::string& reason,
                                  const std::string& message) {
    const std::string id = product.Definition.Id;
    LogError("[IAP] Purchase Failed: product={0} reason={1} message={2}", id, reason, message);
    if (IsBuying() && _purchaseContext.ID != id) return;  // of an earlier purchase, no longer waited for
    EndPurchase();
    ForButtons(Inactive::Skip, [&](IStoreButton& button) {
        if (button.ProductId() == id) button.OnPurchaseFail();
    });
    PurchaseFailEvent.Raise(product, message);
}

// ---- The rest
void IAPManager::RemoveProduct(std::string productId) {
    if (const Product* product = GetProduct(productId)) PurchaseRemoveEvent.Raise(*product);
}

Ref<IAPProductDataSO> IAPManager::TryGetProductData(const std::string& id) const {
    for (const Ref<IAPProductDataSO>& data : Catalog->Items)
        if (data && data->ID == id) return data;
    return {};
}

void IAPManager::RestorePurchases() {
    if (_state == States::Ready && !IsBuying())
        LogInfo("[IAP] RestorePurchases not supported on this platform.");
}

void IAPManager::RefreshButtons() {
    ForButtons(Inactive::Include, [](IStoreButton& button) { button.Refresh(); });
}

}  // namespace Zemko::PurchasesSystem::IAP
