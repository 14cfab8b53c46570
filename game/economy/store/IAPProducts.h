// What is sold for real money.
#pragma once
#include "platform/store/IStore.h"

namespace platform {
ENUM(ProductKind, Consumable, NonConsumable, Subscription)
ENUM(StorePayout::Kinds, Other, Currency, Item, Resource)
RECORD(StorePayout, Type, Subtype, Quantity, Data)
}  // namespace platform

namespace Zemko::PurchasesSystem::IAP {

class IAPProductDataSO : public Asset {
    ASSET(IAPProductDataSO, Asset)
public:
    std::string ID;  // in the game and in the purchase records
    platform::ProductKind Type = platform::ProductKind::Consumable;
    std::string GoogleID, AppleID;  // in the stores, where they differ
    std::string Title, Description;
    std::string Price;  // US dollars, with a point
    std::vector<platform::StorePayout> Payouts;

    float GetPrice() const;                             // 0 and an error when the text is not a number
    static bool IsThing(const platform::StorePayout&);  // its data is the key of an item to own

    // A payout's data is a list such as "first_buy_x2,limited".
    static std::vector<std::string> GetPayoutParameters(const std::string& data);
    static std::optional<std::string> TryExtractParameter(const std::string& key, const std::string& data);
    static std::optional<int> TryGetIntParameter(const std::string& key, const std::string& data);
    static std::optional<float> TryGetFloatParameter(const std::string& key, const std::string& data);
    static std::optional<bool> TryGetBoolParameter(const std::string& key, const std::string& data);
};

class IAPProductsListSO : public Asset {
    ASSET(IAPProductsListSO, Asset)
public:
    std::vector<Ref<IAPProductDataSO>> Items;
};

}  // namespace Zemko::PurchasesSystem::IAP
