// Outside analytics and attribution services, as the SDK's modules call them. The local forms write each call
// into the record and answer as the services script says.
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "engine/core/events/Event.h"

namespace platform {

using TextPairs = std::vector<std::pair<std::string, std::string>>;

class IAppMetrica {
public:
    virtual ~IAppMetrica() = default;
    static std::shared_ptr<IAppMetrica> MakeLocal();
    virtual void Activate(const std::string& apiKey, bool logs) = 0;
    virtual void ReportEvent(const std::string& name, const std::string& json = "") = 0;
    virtual void SendEventsBuffer() = 0;
};

class IFacebook {
public:
    virtual ~IFacebook() = default;
    static std::shared_ptr<IFacebook> MakeLocal();
    virtual void Init(std::function<void()> onComplete) = 0;
    virtual bool IsInitialized() const = 0;
    virtual void ActivateApp() = 0;
    virtual void SetDataProcessingOptions(const std::vector<std::string>& options, int country,
                                          int state) = 0;
    virtual void SetAdvertiserTrackingEnabled(bool) = 0;
    virtual void SetAdvertiserIDCollectionEnabled(bool) = 0;
};

class IFirebase {
public:
    using Parameter = std::pair<std::string, std::variant<std::string, int64_t, double>>;
    struct TaskResult {
        std::optional<std::string> Value;  // none: the task failed
        std::string Exception;             // why
        std::optional<int> ErrorCode;      // only of faults of the service itself
    };
    using Done = std::function<void(const TaskResult&)>;
    virtual ~IFirebase() = default;
    static std::shared_ptr<IFirebase> MakeLocal();
    // "Available", or the name of what is missing.
    virtual void CheckAndFixDependencies(Done) = 0;
    virtual void SetLogLevel(const std::string& level) = 0;
    virtual void LogEvent(const std::string& name, const std::vector<Parameter>&) = 0;
    virtual void GetAnalyticsInstanceId(Done) = 0;
    // What a report of a crash tells beside the place.
    virtual void SetCrashKey(const std::string& key, const std::string& value) = 0;
    virtual void LogToCrashReport(const std::string& line) = 0;
};

enum class DeepLinkStatus { Found, NotFound, Error };
enum class DeepLinkError { Timeout, Network, HttpStatusCode, Unexpected };
struct DeepLinkResult {
    DeepLinkStatus Status = DeepLinkStatus::NotFound;
    DeepLinkError Error = DeepLinkError::Timeout;
    std::string Json;  // the link's data
    bool IsDeferred = false;
};
enum class PurchaseKind { Subscription, OneTimePurchase };
struct PurchaseConnector {  // watches the store by itself, and tells of each purchase by PurchaseRevenueInfo
    bool Sandbox = false, AutoRenewableSubscriptions = true, InAppPurchases = true;
};

class IAppsFlyer {
public:
    virtual ~IAppsFlyer() = default;
    static std::shared_ptr<IAppsFlyer> MakeLocal();

    virtual void SetDebug(bool) = 0;
    virtual void Init(const std::string& devKey, const std::string& appId) = 0;
    virtual void Start() = 0;  // conversion data and links follow
    virtual void SendEvent(const std::string& name, const TextPairs&) = 0;
    virtual std::string GetAppsFlyerId() = 0;  // may be empty early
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
    virtual void Build(const PurchaseConnector&) = 0;
    virtual void ObserveTransactions() = 0;

    eng::Event<std::string> ConversionDataSuccess, ConversionDataFail, InviteLinkGenerated,
        InviteLinkGeneratedFailure, OpenStoreLinkGenerated, ReceiptValidationFinished,
        ReceiptValidationFailed, PurchaseRevenueInfo, PurchaseRevenueError;
    eng::Event<int, std::string> RequestResponse;
    eng::Event<DeepLinkResult> DeepLinkReceived;
};

}  // namespace platform
