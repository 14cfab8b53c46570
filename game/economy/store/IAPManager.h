// The game's side of the store. It runs one purchase at a time and announces everything that the store
// delivers, but grants nothing itself.
#pragma once
#include <set>

#include "game/core/Services.h"
#include "game/economy/store/IAPProducts.h"

namespace Zemko::PurchasesSystem::IAP {

// A button that sells a product.
class IStoreButton {
public:
    virtual ~IStoreButton() = default;
    virtual std::string ProductId() const = 0;
    virtual void Refresh() = 0;
    virtual void OnPurchaseSuccess() = 0;
    virtual void OnPurchaseFail() = 0;
};

class IAPManager : public Component, public platform::IStoreListener {
    COMPONENT(IAPManager, Component)
public:
    using Product = platform::StoreProduct;
    using Products = std::vector<Product>;
    enum class States { None, Initialization, Ready, Fail };
    enum class PurchaseContextTypes { None, User, Restore };
    struct PurchaseContextData {
        std::string ID;
        PurchaseContextTypes Type = PurchaseContextTypes::None;
    };

    static States State() { return The<IAPManager> ? The<IAPManager>->_state : States::None; }

    static inline Event<const Products&> InitializedEvent;
    static inline Event<const Product&> PurchaseStartEvent, PurchaseSuccessEvent, PurchaseRemoveEvent;
    static inline Event<const Product&> PurchaseRestoreEvent;  // delivered, but not bought just now
    static inline Event<const Product&, std::string> PurchaseFailEvent;
    static inline Event<> RestoreStartEvent;
    static inline Event<bool, std::string> RestoredEvent;

    Ref<IAPProductsListSO> Catalog;

    void Init();
    void BuyProduct(std::string productId);
    void EndPurchase();  // stops waiting for it: a late delivery counts as an earlier purchase
    const Product* GetProduct(const std::string& productId) const;  // null before the store is ready
    void RemoveProduct(std::string productId);
    Ref<IAPProductDataSO> TryGetProductData(const std::string& id) const;
    const std::vector<Ref<IAPProductDataSO>>& GetProductsDataCollection() const { return Catalog->Items; }
    bool CanRestore() const { return false; }
    void RestorePurchases();
    void RefreshButtons();

    void OnInitialized() override;
    void OnInitializeFailed(const std::string& reason, const std::string& message) override;
    void ProcessPurchase(const Product&) override;
    void OnPurchaseFailed(const Product&, const std::string& reason, const std::string& message) override;

private:
    bool IsReady() const;  // logs an error if not
    bool IsBuying() const { return _purchaseContext.Type == PurchaseContextTypes::User; }
    Routine RunWatchdog();

    States _state = States::None;
    PurchaseContextData _purchaseContext;     // of the purchase in progress
    std::set<std::string> _restoredProducts;  // announced already in this run
    RoutineHandle _watchdog;
};

}  // namespace Zemko::PurchasesSystem::IAP
