// Remembers which purchases are open and which are paid out, since the store may deliver late, or twice.
#pragma once

namespace Zemko::PurchasesSystem {

struct PurchaseLedger {
    static void Start(const std::string& productId);       // the player buys it
    static void Cancel(const std::string& productId);      // one try has failed; an earlier one may be paid
    static bool TryFinish(const std::string& productId);   // true if Start was called for it
    static bool TryPay(const std::string& transactionId);  // false if it was paid out before
};

}  // namespace Zemko::PurchasesSystem
