// The store's purchases for real money.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/events/Event.h"

namespace platform {

enum class ProductKind { Consumable, NonConsumable, Subscription };

struct StorePayout {  // what the game gives for a purchase; the store only passes it on
    enum class Kinds { Other, Currency, Item, Resource };
    Kinds Type = Kinds::Other;
    std::string Subtype;
    double Quantity = 0;
    std::string Data;
};

struct ProductDefinition {
    std::string Id;
    std::string GoogleId, AppleId;  // in these stores; empty when the store uses the same id
    ProductKind Kind = ProductKind::Consumable;
    std::string Title;
    double Price = 0;  // US dollars
    std::vector<StorePayout> Payouts;
};

struct StoreProduct {
    ProductDefinition Definition;
    bool IsAvailable = false, HasReceipt = false;
    bool IsSubscriptionActive = false, IsFreeTrial = false;
    std::string LocalizedTitle, LocalizedPriceText, IsoCurrencyCode;
    double LocalizedPrice = 0;
    std::string TransactionId;  // of the last purchase
};

// Called on the main thread, never inside a call to the store.
class IStoreListener {
public:
    virtual ~IStoreListener() = default;
    virtual void OnInitialized() = 0;
    virtual void OnInitializeFailed(const std::string& reason, const std::string& message) = 0;
    virtual void ProcessPurchase(const StoreProduct&) = 0;  // delivered again unless this returns
    virtual void OnPurchaseFailed(const StoreProduct&, const std::string& reason,
                                  const std::string& message) = 0;
};

class IStore {
public:
    eng::Event<const StoreProduct&> Sold;  // for code that follows purchases without being the listener
    virtual ~IStore() = default;
    virtual void Initialize(std::vector<ProductDefinition> products, eng::Ref<IStoreListener>) = 0;
    virtual const std::vector<StoreProduct>& Products() const = 0;
    virtual void Purchase(const std::string& id) = 0;

    // A store that takes no money. It keeps receipts in the player's preferences, and a subscription lasts a
    // week.
    static std::shared_ptr<IStore> MakeLocal();
};

}  // namespace platform
