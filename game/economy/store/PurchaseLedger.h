// What the store still owes the player, and what was paid out already: it may deliver late, or twice.
#pragma once

namespace Zemko::PurchasesSystem {

struct PurchaseLedger {
    static void Start(const std::string& productId);       // he buys it
    static bool TryFinish(const std::string& productId);   // true when he had bought it here
    static bool TryPay(const std::string& transactionId);  // false when that was paid before
};

}  // namespace Zemko::PurchasesSystem
