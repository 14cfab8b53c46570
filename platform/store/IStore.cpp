/*
 * Sells products without taking money and keeps the receipts in the player's preferences.
 * Initialize leads to Start, which loads the receipts, builds the products from the definitions
 * and delivers what is still pending. Purchase leads through the store page to Sell, which saves a
 * pending receipt before it tells anybody. Deliver clears the pending mark only after the listener
 * has returned, so an interrupted delivery is repeated at the next start.
 */
#include "platform/store/IStore.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "engine/content/Json.h"
#include "engine/core/time/Clock.h"
#include "engine/storage/Preferences.h"
#include "platform/Later.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"
#include "platform/store/StorePage.h"

namespace platform {

// ---- Receipts of purchases in the local store
struct StoreReceipt {
    std::string Id, Transaction;
    int64_t Time = 0;     // Unix seconds
    bool Pending = true;  // the game has not taken it yet
};
RECORD(StoreReceipt, Id, Transaction, Time, Pending)
struct StoreReceipts {
    std::vector<StoreReceipt> Items;
    // Makes transactions unique: two sales in the same second become "local-1000-4" and
    // "local-1000-5".
    int Sold = 0;  // in all runs
};
RECORD(StoreReceipts, Items, Sold)

namespace {

constexpr const char* kReceiptsKey = "store:receipts";
constexpr int64_t kWeek = 7 * 86400;

class LocalStore final : public IStore {
public:
    void Initialize(std::vector<ProductDefinition> products, eng::Ref<IStoreListener> listener) override {
        ServiceRecord::Note("store", "initialize", {std::to_string(products.size())});
        _listener = listener;
        std::string answer = ServiceScript::Answer("store.start", "ok");
        // The listener then hears nothing at all, neither success nor failure.
        if (answer == "never") return;
        Later([this, products = std::move(products), answer] { Start(products, answer); });
    }
    const std::vector<StoreProduct>& Products() const override { return _products; }

    void Purchase(const std::string& id) override {
        ServiceRecord::Note("store", "purchase", {id});
        std::string answer = ServiceScript::Answer("store.buy", "ok");
        if (answer == "never") return;
        Later([this, id, answer] {
            StoreProduct* product = Find(id);
            if (!product) return;
            if (answer != "ok")
                return Refuse(*product, answer == "cancel" ? "UserCancelled" : "PaymentDeclined");
            // The page answers later, so its callback keeps the id and looks the product up again.
            // A pointer would dangle if Start rebuilt the list in the meantime.
            StorePage::Open(*product, [this, id](bool buys) {
                if (buys) Sell(*Find(id));
                else Refuse(*Find(id), "UserCancelled");
            });
        });
    }

private:
    StoreProduct* Find(const std::string& id) {
        auto found = std::find_if(_products.begin(), _products.end(),
                                  [&](auto& it) { return it.Definition.Id == id; });
        return found == _products.end() ? nullptr : &*found;
    }

    void Start(const std::vector<ProductDefinition>& definitions, const std::string& answer) {
        if (!_listener) return;
        if (answer != "ok")
            return _listener->OnInitializeFailed("PurchasingUnavailable", "the store is closed");
        // A text that can't be read as receipts counts as an empty list.
        _receipts =
            eng::FromJson<StoreReceipts>(eng::Preferences::GetText(kReceiptsKey)).value_or(StoreReceipts{});
        _products.clear();
        for (const ProductDefinition& definition : definitions) {
            char price[32];
            // Text and number are both rounded to cents, so they agree: 4.989 gives "$4.99" and
            // 4.99.
            std::snprintf(price, sizeof price, "$%.2f", definition.Price);
            _products.push_back({.Definition = definition,
                                 .IsAvailable = true,
                                 .LocalizedTitle = definition.Title,
                                 .LocalizedPriceText = price,
                                 .IsoCurrencyCode = "USD",
                                 .LocalizedPrice = std::round(definition.Price * 100) / 100});
        }
        // This comes before OnInitialized, so that the listener already finds owned products
        // marked. Of several receipts for one product the last in the list decides.
        for (const StoreReceipt& receipt : _receipts.Items) Apply(receipt);
        _listener->OnInitialized();
        // The loop runs over a copy, because the listener is called inside it and a change to the
        // list's length would invalidate the iteration.
        for (const StoreReceipt& receipt : std::vector(_receipts.Items))
            if (receipt.Pending) Deliver(receipt.Transaction);  // the program ended before the game got it
    }

    void Apply(const StoreReceipt& receipt) {
        StoreProduct* product = Find(receipt.Id);
        if (!product) return;
        product->TransactionId = receipt.Transaction;
        // A consumable has a receipt only while the game has yet to take it; the other kinds keep
        // theirs for good.
        bool isKept = product->Definition.Kind != ProductKind::Consumable;
        product->HasReceipt = isKept || receipt.Pending;
        // A receipt from time 1,000,000 is active before 1,604,800 and no longer at that second.
        if (product->Definition.Kind == ProductKind::Subscription)
            product->IsSubscriptionActive = eng::Clock::Utc() < double(receipt.Time + kWeek);
    }

    void Sell(const StoreProduct& product) {
        auto now = int64_t(eng::Clock::Utc());
        std::string transaction = "local-" + std::to_string(now) + "-" + std::to_string(++_receipts.Sold);
        // Older receipts of this product go once the game has taken them, which keeps the list
        // short. Pending ones stay, as they still have to be delivered.
        std::erase_if(_receipts.Items,
                      [&](auto& it) { return it.Id == product.Definition.Id && !it.Pending; });
        // Pending keeps its default of true. The receipt is saved before Sold and the listener
        // run, so a purchase survives if the program ends in either.
        _receipts.Items.push_back({product.Definition.Id, transaction, now});
        // The reference `product` points into the product list, so after this the followers of
        // Sold see the new transaction.
        Apply(_receipts.Items.back());
        Save();
        Sold.Raise(product);
        std::string answer = ServiceScript::Answer("store.deliver", "ok");  // or "lost", "twice"
        // "lost" leaves the receipt pending until the next Start; "twice" hands the listener the
        // same transaction two times.
        if (answer != "lost") Deliver(transaction);
        if (answer == "twice") Deliver(transaction);
    }

    void Deliver(const std::string& transaction) {
        auto find = [&] {
            return std::find_if(_receipts.Items.begin(), _receipts.Items.end(),
                                [&](auto& it) { return it.Transaction == transaction; });
        };
        auto receipt = find();
        StoreProduct* product = Find(receipt->Id);
        // The receipt stays pending here, so a product that is missing from this run's definitions
        // can still be delivered in a later one.
        if (!product || !_listener) return;
        ServiceRecord::Note("store", "deliver", {receipt->Id});
        StoreProduct delivered = *product;
        delivered.TransactionId = transaction;  // the player may have bought the same product again since
        _listener->ProcessPurchase(delivered);
        // The receipt is searched again, because the listener may have caused changes to the list
        // that make the earlier iterator invalid.
        if (receipt = find(); receipt != _receipts.Items.end()) receipt->Pending = false;
        Save();
    }

    void Refuse(const StoreProduct& product, const std::string& reason) {
        if (_listener) _listener->OnPurchaseFailed(product, reason, "the purchase was not made");
    }

    void Save() {
        eng::Preferences::SetText(kReceiptsKey, eng::ToJson(_receipts, eng::JsonStyle::Compact));
        eng::Preferences::Flush();
    }

    eng::Ref<IStoreListener> _listener;
    std::vector<StoreProduct> _products;
    StoreReceipts _receipts;
};

}  // namespace

std::shared_ptr<IStore> IStore::MakeLocal() {
    return std::make_shared<LocalStore>();
}

}  // namespace platform
