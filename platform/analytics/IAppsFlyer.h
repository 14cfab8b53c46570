// The attribution service's library, as the SDK's module calls it.
#pragma once
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/events/Event.h"

namespace platform {

using TextPairs = std::vector<std::pair<std::string, std::string>>;

enum class DeepLinkStatus { Found, NotFound, Error };
enum class DeepLinkError { Timeout, Network, HttpStatusCode, Unexpected };
// The enumerator's number is the index into the table, so the names must stay in the order of
// DeepLinkError: HttpStatusCode is 2 and gives the third name. A new enumerator needs its name at
// the same place, or the index runs past the end.
constexpr const char* NameOf(DeepLinkError error) {  // as the service spells it
    constexpr const char* names[] = {"TIMEOUT", "NETWORK", "HTTP_STATUS_CODE", "UNEXPECTED"};
    return names[int(error)];
}
// Look at Status before Error: the local library leaves Error at its default, Timeout, even for a
// link that was found.
struct DeepLinkResult {
    DeepLinkStatus Status = DeepLinkStatus::NotFound;
    DeepLinkError Error = DeepLinkError::Timeout;
    std::string Json;  // the link's data
    // The local library sets this only for the link of the ad that led to the install.
    bool IsDeferred = false;
};
enum class PurchaseKind { Subscription, OneTimePurchase };
struct PurchaseConnector {  // watches the store by itself; PurchaseRevenueInfo reports each purchase
    bool Sandbox = false, AutoRenewableSubscriptions = true, InAppPurchases = true;
};

// Requests go in through the methods and most results come back through the public events, so a
// caller has to listen to the events to learn how a request ended.
class IAppsFlyer {
public:
    virtual ~IAppsFlyer() = default;
    static std::shared_ptr<IAppsFlyer> MakeLocal();

    virtual void SetDebug(bool) = 0;
    virtual void Init(const std::string& devKey, const std::string& appId) = 0;
    virtual void Start() = 0;  // conversion data and links come afterwards
    virtual void SendEvent(const std::string& name, const TextPairs&) = 0;
    virtual std::string GetAppsFlyerId() = 0;  // may be empty shortly after the start
    virtual void EnableTcfDataCollection(bool) = 0;
    virtual void SetConsentNotSubjectToGdpr() = 0;
    virtual void LogAdRevenue(const std::string& network, uint64_t mediation, const std::string& currency,
                              double revenue, const TextPairs&) = 0;
    virtual void ValidateAndSendInAppPurchase(PurchaseKind, const std::string& token,
                                              const std::string& productId) = 0;
    virtual void RecordCrossPromoteImpression(const std::string& appId, const std::string& campaign,
                                              const TextPairs&) = 0;
    virtual void AttributeAndOpenStore(const std::string& appId, const std::string& campaign,
                                       const TextPairs&) = 0;
    // Chooses which kinds of purchase are reported; the reports themselves begin with
    // ObserveTransactions.
    virtual void Build(const PurchaseConnector&) = 0;
    virtual void ObserveTransactions() = 0;

    // The text is JSON for ConversionDataSuccess and PurchaseRevenueInfo, but a plain message for
    // ConversionDataFail.
    eng::Event<std::string> ConversionDataSuccess, ConversionDataFail, InviteLinkGenerated,
        InviteLinkGeneratedFailure, OpenStoreLinkGenerated, ReceiptValidationFinished,
        ReceiptValidationFailed, PurchaseRevenueInfo, PurchaseRevenueError;
    // The response code and the error text, which the local library leaves empty for code 200.
    eng::Event<int, std::string> RequestResponse;
    eng::Event<DeepLinkResult> DeepLinkReceived;
};

}  // namespace platform
