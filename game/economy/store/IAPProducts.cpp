#include "game/economy/store/IAPProducts.h"

#include "engine/core/text/ParseNumber.h"
#include "engine/core/text/Text.h"

namespace Zemko::PurchasesSystem::IAP {

DESCRIBE(IAPProductDataSO) {
    FIELDS(ID, Type, GoogleID, AppleID, Title, Description, Price, Payouts);
}
DESCRIBE(IAPProductsListSO) {
    FIELDS(Items);
}

float IAPProductDataSO::GetPrice() const {
    std::optional<float> price = ParseNumber<float>(Price);
    if (!price) LogError("Price parce error: {0} = {1}", ID, Price);
    return price.value_or(0.f);
}

bool IAPProductDataSO::IsThing(const platform::StorePayout& payout) {
    using Kinds = platform::StorePayout::Kinds;
    return payout.Type == Kinds::Item || (payout.Type == Kinds::Other && payout.Subtype == "app_item");
}

std::vector<std::string> IAPProductDataSO::GetPayoutParameters(const std::string& data) {
    std::vector<std::string> parts;
    for (size_t start = 0; !data.empty() && start <= data.size();) {
        size_t end = std::min(data.find(',', start), data.size());
        parts.push_back(data.substr(start, end - start));
        start = end + 1;
    }
    return parts;
}

std::optional<std::string> IAPProductDataSO::TryExtractParameter(const std::string& key,
                                                                 const std::string& data) {
    for (const std::string& part : GetPayoutParameters(data))
        if (part.starts_with(key)) return part.substr(key.size());
    return std::nullopt;
}

template <class T>
static std::optional<T> Read(const std::string& key, const std::string& data, const char* type) {
    auto text = IAPProductDataSO::TryExtractParameter(key, data);
    if (!text) return std::nullopt;
    std::optional<T> value = ParseNumber<T>(*text);
    if (!value) LogError("{0}: Failed to parse {1} from '{2}'", key, type, *text);
    return value;
}
std::optional<int> IAPProductDataSO::TryGetIntParameter(const std::string& key, const std::string& data) {
    return Read<int>(key, data, "int");
}
std::optional<float> IAPProductDataSO::TryGetFloatParameter(const std::string& key, const std::string& data) {
    return Read<float>(key, data, "float");
}
std::optional<bool> IAPProductDataSO::TryGetBoolParameter(const std::string& key, const std::string& data) {
    auto text = TryExtractParameter(key, data);
    if (!text) return std::nullopt;
    if (EqualsIgnoringCase(*text, "true")) return true;
    if (EqualsIgnoringCase(*text, "false")) return false;
    LogError("{0}: Failed to parse bool from '{1}'", key, *text);
    return std::nullopt;
}

}  // namespace Zemko::PurchasesSystem::IAP
