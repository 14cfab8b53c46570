/*
 * Plays the attribution service inside the program: calls are written to ServiceRecord, while
 * answers come from ServiceScript, DeepLinks and the store and go back to the caller as events.
 * Start opens the flow of links and conversion data, and raises its events through Later rather
 * than inside the call. Build and ObserveTransactions form a second flow, from the store's Sold
 * event to PurchaseRevenueInfo. Of all this, the object itself keeps only the connector's settings
 * between calls.
 */
#include "platform/analytics/IAppsFlyer.h"

#include "engine/core/describe/JsonWriter.h"
#include "platform/Later.h"
#include "platform/Service.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"
#include "platform/store/IStore.h"
#include "platform/web/DeepLinks.h"

namespace platform {
namespace {

// Makes one argument of all pairs, with a space between them but none in front: (a, 1) and (b, 2)
// become "a=1 b=2". An empty list gives an empty text.
std::string Join(const TextPairs& pairs) {
    std::string all;
    for (auto& [key, value] : pairs) all += (all.empty() ? "" : " ") + key + "=" + value;
    return all;
}

class LocalAppsFlyer final : public eng::Object, public IAppsFlyer {
public:
    void SetDebug(bool debug) override { ServiceRecord::Note("appsflyer", "setDebug", {Truth(debug)}); }
    void Init(const std::string& devKey, const std::string& appId) override {
        ServiceRecord::Note("appsflyer", "init", {Secret(devKey), appId});
    }
    void Start() override {
        ServiceRecord::Note("appsflyer", "start");
        // The code and the conversion data are read from the script now, but the deferred link
        // only when the function given to Later runs.
        std::string code = ServiceScript::Answer("appsflyer.start", "200");
        std::string conversion = ServiceScript::Answer("appsflyer.conversion",
                                                       R"({"af_status":"Organic","is_first_launch":true})");
        // Links that arrive while the program is running take the same way through Resolve as the
        // one that opened it.
        DeepLinks::Activated().Add(this, &LocalAppsFlyer::Resolve);
        Later([=, this] {
            // A scripted "403" is raised as 403 with an error text, and a word that is no number
            // becomes 0 through atoi. Only exactly "200" leaves the text empty. Links and
            // conversion data follow in either case.
            RequestResponse.Raise(std::atoi(code.c_str()),
                                  code == "200" ? "" : "the local service was told to fail");
            // First the link of the ad that led to the install, then the link that opened the program.
            std::string deferred = ServiceScript::Answer("appsflyer.deferredLink", "");
            if (!deferred.empty())
                DeepLinkReceived.Raise(
                    {.Status = DeepLinkStatus::Found, .Json = DataOf(deferred), .IsDeferred = true});
            // Resolve goes through Later once more, so this link is not raised on the spot as the
            // deferred one is.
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
        // std::to_string writes six decimals, so a revenue of 0.0123 is recorded as 0.012300.
        ServiceRecord::Note(
            "appsflyer", "logAdRevenue",
            {network, std::to_string(mediation), currency, std::to_string(revenue), Join(pairs)});
    }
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
        // The app is captured by value because the caller's string may be gone by the time the
        // function runs.
        Later([this, app] { OpenStoreLinkGenerated.Raise("https://store.example/" + app); });
    }
    void Build(const PurchaseConnector& connector) override {
        _connector = connector;
        ServiceRecord::Note("appsflyer", "buildPurchaseConnector", {Truth(connector.Sandbox)});
    }
    void ObserveTransactions() override {
        ServiceRecord::Note("appsflyer", "observeTransactions");
        // The handler looks at _connector at each sale, so a later Build changes what is reported
        // from then on. Without a Build the defaults apply and both kinds are reported.
        Service<IStore>::Get().Sold.Add(this, [this](const StoreProduct& product) {
            bool isSubscription = product.Definition.Kind == ProductKind::Subscription;
            // Subscriptions obey one switch, and every other kind of product obeys the other. With
            // AutoRenewableSubscriptions off, a sold subscription ends here, with neither a record
            // nor an event.
            if (!(isSubscription ? _connector.AutoRenewableSubscriptions : _connector.InAppPurchases)) return;
            const std::string &id = product.Definition.Id, &transaction = product.TransactionId;
            ServiceRecord::Note("appsflyer", "purchaseRevenue",
                                {id, transaction, product.LocalizedPriceText});
            PurchaseRevenueInfo.Raise(AsJson({{"productId", id}, {"transactionId", transaction}}));
        });
    }

private:
    // IsDeferred keeps its default of false here, which sets these links apart from the one that
    // Start raises for the install.
    void Resolve(std::string address) {
        Later([this, address] {
            DeepLinkReceived.Raise({.Status = DeepLinkStatus::Found, .Json = DataOf(address)});
        });
    }
    // The whole address comes first, as "link", and the parameters follow in the order that
    // DeepLinks gives them; a list of pairs keeps that order where a map would not.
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
    PurchaseConnector _connector;
};

}  // namespace

std::shared_ptr<IAppsFlyer> IAppsFlyer::MakeLocal() {
    return std::make_shared<LocalAppsFlyer>();
}

}  // namespace platform
