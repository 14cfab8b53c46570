/*
 * Plays four outside services within the program: calls are noted in ServiceRecord, and
 * ServiceScript is asked how to answer. An answer meant for a callback goes through Later, so the
 * caller gets it between frames and not inside its own call. The AppsFlyer class also listens to
 * two outer sources, DeepLinks for addresses and the store's Sold event for purchases, and passes
 * both on as its own events. It keeps the connector given to Build, which is read at each sale, so
 * Build belongs before the first one.
 */
#include "platform/AnalyticsServices.h"

#include "engine/core/describe/JsonWriter.h"
#include "platform/DeepLinks.h"
#include "platform/Later.h"
#include "platform/Service.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"
#include "platform/Store.h"

namespace platform {
namespace {

// Puts a space before each pair but the first, so {a, 1} and {b, 2} become "a=1 b=2". No pairs
// give an empty string, which is why LogEvent and SendEvent test for that case before they call
// it.
std::string Join(const TextPairs& pairs) {
    std::string all;
    for (auto& [key, value] : pairs) all += (all.empty() ? "" : " ") + key + "=" + value;
    return all;
}

class LocalAppMetrica final : public IAppMetrica {
public:
    void Activate(const std::string& apiKey, bool logs) override {
        ServiceRecord::Note("appmetrica", "activate", {Secret(apiKey), Truth(logs)});
    }
    void ReportEvent(const std::string& name, const std::string& json) override {
        // The interface lets json be left out. Such an event is noted with its name alone, not
        // with an empty second argument.
        if (json.empty()) ServiceRecord::Note("appmetrica", "reportEvent", {name});
        else ServiceRecord::Note("appmetrica", "reportEvent", {name, json});
    }
    void SendEventsBuffer() override { ServiceRecord::Note("appmetrica", "sendEventsBuffer"); }
};

class LocalFacebook final : public IFacebook {
public:
    // The script picks the outcome: "ok" completes and sets the flag, "never" leaves the callback
    // uncalled, and any other word calls back with the flag false. Completion alone is therefore
    // no sign of success, and the caller has to ask IsInitialized.
    void Init(std::function<void()> onComplete) override {
        ServiceRecord::Note("facebook", "init");
        std::string answer = ServiceScript::Answer("facebook.init", "ok");
        if (answer == "never") return;
        // The flag is set before onComplete runs, because the callback may read it at once. The
        // lambda holds a bare pointer to the service, which must still live when the call comes.
        Later([this, answer, onComplete] {
            _isInitialized = answer == "ok";
            onComplete();
        });
    }
    bool IsInitialized() const override { return _isInitialized; }
    void ActivateApp() override { ServiceRecord::Note("facebook", "activateApp"); }
    void SetDataProcessingOptions(const std::vector<std::string>& options, int country, int state) override {
        std::string all;
        for (const std::string& option : options) all += option;
        ServiceRecord::Note("facebook", "setDataProcessingOptions",
                            {all, std::to_string(country), std::to_string(state)});
    }
    void SetAdvertiserTrackingEnabled(bool enabled) override {
        ServiceRecord::Note("facebook", "setAdvertiserTrackingEnabled", {Truth(enabled)});
    }
    void SetAdvertiserIDCollectionEnabled(bool enabled) override {
        ServiceRecord::Note("facebook", "setAdvertiserIDCollectionEnabled", {Truth(enabled)});
    }

private:
    bool _isInitialized = false;
};

class LocalFirebase final : public IFirebase {
public:
    void CheckAndFixDependencies(Done done) override {
        ServiceRecord::Note("firebase", "checkAndFixDependencies");
        Answer("firebase.dependencies", "Available", std::move(done));
    }
    void SetLogLevel(const std::string& level) override {
        ServiceRecord::Note("firebase", "setLogLevel", {level});
    }
    void LogEvent(const std::string& name, const std::vector<Parameter>& parameters) override {
        TextPairs pairs;
        for (auto& [key, value] : parameters) {
            // get_if gives null for a kind that isn't held, so what is neither text nor whole
            // number must be the double. The kinds stay apart in the record: a whole 3 is noted as
            // "3", a double 3 as "3.000000".
            auto* text = std::get_if<std::string>(&value);
            auto* whole = std::get_if<int64_t>(&value);
            pairs.emplace_back(key, text    ? *text
                                    : whole ? std::to_string(*whole)
                                            : std::to_string(std::get<double>(value)));
        }
        if (pairs.empty()) ServiceRecord::Note("firebase", "logEvent", {name});
        else ServiceRecord::Note("firebase", "logEvent", {name, Join(pairs)});
    }
    void GetAnalyticsInstanceId(Done done) override {
        Answer("firebase.instanceId", "local-instance", std::move(done));
    }
    void SetCrashKey(const std::string& key, const std::string& value) override {
        ServiceRecord::Note("firebase", "setCrashKey", {key, value});
    }
    void LogToCrashReport(const std::string& line) override {
        ServiceRecord::Note("firebase", "log", {line});
    }

private:
    // Turns one scripted word into a TaskResult. "fail" gives an error, "never" drops the
    // callback, and any other text is passed on as the value, so a script can also name a missing
    // dependency.
    static void Answer(const char* question, const char* usual, Done done) {
        std::string answer = ServiceScript::Answer(question, usual);
        TaskResult result{.Value = answer};
        // Assigning the whole struct clears the Value set above; a result without one is what
        // tells the caller that the task failed.
        if (answer == "fail") result = {.Exception = "the local service was told to fail", .ErrorCode = 8};
        // Result and callback are copied into the lambda, as both locals are gone when it runs. It
        // uses no member, so the service itself needn't live that long.
        if (answer != "never") Later([=] { done(result); });
    }
};

// Links come in by three ways, the scripted deferred one, the one that opened the program and
// those activated while it runs. All leave through DeepLinkReceived.
class LocalAppsFlyer final : public eng::Object, public IAppsFlyer {
public:
    void SetDebug(bool debug) override { ServiceRecord::Note("appsflyer", "setDebug", {Truth(debug)}); }
    void Init(const std::string& devKey, const std::string& appId) override {
        ServiceRecord::Note("appsflyer", "init", {Secret(devKey), appId});
    }
    // Asks the script for code and conversion at once but raises nothing before a later frame, so
    // listeners added right after Start still hear everything.
    void Start() override {
        ServiceRecord::Note("appsflyer", "start");
        std::string code = ServiceScript::Answer("appsflyer.start", "200");
        std::string conversion = ServiceScript::Answer("appsflyer.conversion",
                                                       R"({"af_status":"Organic","is_first_launch":true})");
        // Activated addresses are heard only from here on; one that came earlier in the run isn't
        // raised again.
        DeepLinks::Activated().Add(this, &LocalAppsFlyer::Resolve);
        Later([=, this] {
            // atoi gives 0 for a word that is no number, so a script answer of "fail" arrives as
            // code 0 with the error text. The text is empty for "200" alone.
            RequestResponse.Raise(std::atoi(code.c_str()),
                                  code == "200" ? "" : "the local service was told to fail");
            // The link of the advertisement that led to the install, and the one that opened the program.
            std::string deferred = ServiceScript::Answer("appsflyer.deferredLink", "");
            if (!deferred.empty())
                DeepLinkReceived.Raise(
                    {.Status = DeepLinkStatus::Found, .Json = DataOf(deferred), .IsDeferred = true});
            // Resolve puts the link off once more. It thus arrives after the conversion data
            // below, in a later frame, while the deferred link above is raised right here.
            if (!DeepLinks::Opening().empty()) Resolve(DeepLinks::Opening());
            if (conversion == "fail") ConversionDataFail.Raise("no conversion data");
            else ConversionDataSuccess.Raise(conversion);
        });
    }
    void SendEvent(const std::string& name, const TextPairs& pairs) override {
        if (pairs.empty()) ServiceRecord::Note("appsflyer", "sendEvent", {name});
        else ServiceRecord::Note("appsflyer", "sendEvent", {name, Join(pairs)});
    }
    std::string GetAppsFlyerId() override { return ServiceScript::Answer("appsflyer.id", "local-player"); }
    void EnableTcfDataCollection(bool enabled) override {
        ServiceRecord::Note("appsflyer", "enableTCFDataCollection", {Truth(enabled)});
    }
    void SetConsentNotSubjectToGdpr() override {
        ServiceRecord::Note("appsflyer", "setConsentData", {"isUserSubjectToGDPR=false"});
    }
    void LogAdRevenue(const std::string& network, uint64_t mediation, const std::string& currency,
                      double revenue, const TextPairs& pairs) override {
        ServiceRecord::Note(
            "appsflyer", "logAdRevenue",
            {network, std::to_string(mediation), currency, std::to_string(revenue), Join(pairs)});
    }
    // The token isn't examined: each call is answered with "valid" in a later frame.
    void ValidateAndSendInAppPurchase(PurchaseKind kind, const std::string& token,
                                      const std::string& id) override {
        ServiceRecord::Note("appsflyer", "validateAndSendInAppPurchase",
                            {kind == PurchaseKind::Subscription ? "subscription" : "one-time", token, id});
        Later([this] { ReceiptValidationFinished.Raise("valid"); });
    }
    void RecordCrossPromoteImpression(const std::string& app, const std::string& campaign,
                                      const TextPairs& p) override {
        ServiceRecord::Note("appsflyer", "recordCrossPromoteImpression", {app, campaign, Join(p)});
    }
    void AttributeAndOpenStore(const std::string& app, const std::string& campaign,
                               const TextPairs& p) override {
        ServiceRecord::Note("appsflyer", "attributeAndOpenStore", {app, campaign, Join(p)});
        // The name is captured by copy, since the caller's string may be gone when the call runs.
        // The link is only raised, not opened.
        Later([this, app] { OpenStoreLinkGenerated.Raise("https://store.example/" + app); });
    }
    void Build(const PurchaseConnector& connector) override {
        _connector = connector;
        ServiceRecord::Note("appsflyer", "buildPurchaseConnector", {Truth(connector.Sandbox)});
    }
    void ObserveTransactions() override {
        ServiceRecord::Note("appsflyer", "observeTransactions");
        // Looks at the connector anew for each sale, so a later Build changes what is reported.
        // With AutoRenewableSubscriptions off and InAppPurchases on, a subscription is passed over
        // without a note, while any other kind still goes through. The event is raised during the
        // store's own, without Later.
        Service<IStore>::Get().Sold.Add(this, [this](const StoreProduct& product) {
            bool isSubscription = product.Definition.Kind == ProductKind::Subscription;
            if (!(isSubscription ? _connector.AutoRenewableSubscriptions : _connector.InAppPurchases)) return;
            const std::string &id = product.Definition.Id, &transaction = product.TransactionId;
            ServiceRecord::Note("appsflyer", "purchaseRevenue",
                                {id, transaction, product.LocalizedPriceText});
            PurchaseRevenueInfo.Raise(AsJson({{"productId", id}, {"transactionId", transaction}}));
        });
    }

private:
    // IsDeferred keeps its default of false, which tells these links from the deferred one raised
    // in Start.
    void Resolve(std::string address) {
        Later([this, address] {
            DeepLinkReceived.Raise({.Status = DeepLinkStatus::Found, .Json = DataOf(address)});
        });
    }
    // The full address comes first under "link", followed by its parameters in the order in which
    // DeepLinks gives them.
    static std::string DataOf(const std::string& address) {
        TextPairs data{{"link", address}};
        for (auto& parameter : DeepLinks::Parameters(address)) data.push_back(parameter);
        return AsJson(data);
    }
    static std::string AsJson(const TextPairs& pairs) {
        eng::JsonWriter json(eng::JsonStyle::Compact);
        json.Open('{');
        for (auto& [key, value] : pairs) {
            json.Member(key);
            json.Text(value);
        }
        json.Close('}');
        return json.Take();
    }
    // Until Build is called the defaults hold, and both kinds of purchase are reported.
    PurchaseConnector _connector;
};

}  // namespace

// Each call makes a new service with state of its own, so callers that need the same flag or
// connector must share one pointer. The same holds for the three below.
std::shared_ptr<IAppMetrica> IAppMetrica::MakeLocal() {
    return std::make_shared<LocalAppMetrica>();
}
std::shared_ptr<IFacebook> IFacebook::MakeLocal() {
    return std::make_shared<LocalFacebook>();
}
std::shared_ptr<IFirebase> IFirebase::MakeLocal() {
    return std::make_shared<LocalFirebase>();
}
std::shared_ptr<IAppsFlyer> IAppsFlyer::MakeLocal() {
    return std::make_shared<LocalAppsFlyer>();
}

}  // namespace platform
