#include "game/economy/store/PurchaseLedger.h"

#include "engine/content/Json.h"
#include "engine/storage/Preferences.h"

namespace Zemko::PurchasesSystem {

struct LedgerData {
    std::vector<std::string> Started;  // products
    std::vector<std::string> Paid;     // the last transactions
};
RECORD(LedgerData, Started, Paid)

static constexpr const char* kKey = "IAPLedger";
static constexpr size_t kMostPaid = 50;

static LedgerData Read() {
    return FromJson<LedgerData>(Preferences::GetText(kKey)).value_or(LedgerData{});
}
// This reaches the disk together with what is paid out in the same frame, or neither does.
static void Write(const LedgerData& data) {
    Preferences::SetText(kKey, ToJson(data, JsonStyle::Compact));
    Preferences::Flush();
}

void PurchaseLedger::Start(const std::string& productId) {
    LedgerData data = Read();
    data.Started.push_back(productId);
    Write(data);
}

void PurchaseLedger::Cancel(const std::string& productId) {
    LedgerData data = Read();
    auto started = std::find(data.Started.begin(), data.Started.end(), productId);
    if (started == data.Started.end()) return;
    data.Started.erase(started);
    Write(data);
}

bool PurchaseLedger::TryFinish(const std::string& productId) {
    LedgerData data = Read();
    if (std::erase(data.Started, productId) == 0) return false;
    Write(data);
    return true;
}

bool PurchaseLedger::TryPay(const std::string& transactionId) {
    if (transactionId.empty()) return true;  // this store has no transaction ids
    LedgerData data = Read();
    if (std::find(data.Paid.begin(), data.Paid.end(), transactionId) != data.Paid.end()) return false;
    data.Paid.push_back(transactionId);
    if (data.Paid.size() > kMostPaid) data.Paid.erase(data.Paid.begin());
    Write(data);
    return true;
}

}  // namespace Zemko::PurchasesSystem
