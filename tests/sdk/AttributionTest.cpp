// Where players come from and what they are worth, as the outside services hear it.
#include <set>

#include "engine/program/App.h"
#include "platform/Service.h"
#include "platform/store/IStore.h"
#include "platform/web/DeepLinks.h"
#include "sdk/analytics/appsflyer/AppsFlyerPurchases.h"
#include "sdk/analytics/areas/CrossPromo.h"
#include "sdk/analytics/areas/MediationAnalytics.h"
#include "tests/sdk/StartedSdk.h"

namespace {

using namespace VelloranSDK::Module;
using namespace VelloranSDK::Module::Analytics;

// Follows links, milestones, purchases and taps on other games' banners from the game to the
// attribution and analytics services. Each test prepares settings or scripted answers, starts the
// SDK, causes the events and compares the calls in the service record. Some go through several
// runs, with EndRun between them; stored preferences outlast a run, which the install link depends
// on. Service needs a started SDK, since it uses what the locator returns without checking it.
class AttributionTest : public StartedSdkTest {
protected:
    template <class T>
    static T& Service() {
        return *Velloran::ServiceLocator().Resolve<T>();
    }
    // Type and value of each link since the last call.
    static std::string Links() {
        std::string all;
        // Take empties the whole record, so calls of other kinds are gone as well after this.
        for (const std::string& line : platform::ServiceRecord::Take()) {
            if (!line.starts_with("appmetrica reportEvent appsflyer_deeplink_received")) continue;
            for (std::string_view key : {"\"deep_link_type\":\"", "\"deep_link_value\":\""}) {
                // Moves past the key, and the value ends at the next quote:
                // "deep_link_type":"Startup" gives Startup. Both keys have to be in the line.
                size_t begin = line.find(key) + key.size();
                all += line.substr(begin, line.find('"', begin) - begin) + " ";
            }
        }
        return all;
    }
};

TEST_F(AttributionTest, TheLinkThatOpenedTheGameIsToldApartFromLaterOnes) {
    // Opened before the start, so it counts as Startup, and its %20 arrives as a space.
    platform::DeepLinks::Open("game://Shop/gold?deep_link_value=coins%20now&b=1");
    Start();
    EXPECT_EQ(Links(), "Startup coins now ");
    for (const char* link : {"game://shop/gold?deep_link_value=more", "game://shop"}) {
        platform::DeepLinks::Open(link);
        // Lets each link be handled before the next one is opened.
        Step(0.1);
    }
    EXPECT_EQ(Links(), "Foreground more ");  // the other one has no value
}

// An advertisement's link is completed once with what is known of the install, reported once, and kept.
TEST_F(AttributionTest, TheLinkBehindTheInstallIsToldOnceForAllLaunches) {
    std::string conversion = R"(appsflyer.conversion {"deep_link_value":"gift","media":"tv","idfa":"x"})";
    const char* kept = R"({"IsCanBeUpdated":false,"Data":{"deep_link_value":"gift","media":"tv"}})";
    // The deferred link says "early", but the conversion data says "gift", and that is what is
    // reported and kept. Its idfa is left out of the stored text.
    Answers("appsflyer.deferredLink game://g?deep_link_value=early\n" + conversion);
    Start();
    EXPECT_EQ(Links(), "Install gift ");
    EXPECT_EQ(Preferences::GetText("VLSDK_APPSFLYER_DEEPLINK_INSTALL"), kept);
    EndRun();
    // On the second launch a different answer neither raises an event nor changes what is stored.
    Answers(R"(appsflyer.conversion {"deep_link_value":"other"})");
    Start();
    EXPECT_EQ(Links(), "");
    EXPECT_EQ(Preferences::GetText("VLSDK_APPSFLYER_DEEPLINK_INSTALL"), kept);
}

TEST_F(AttributionTest, SomeLevelsAndWatchedAdsAreMilestones) {
    Start();
    Told("");
    for (int level = 1; level <= 25; ++level) CommonEvents::NotifyLevelCompleted(level, "", true);
    // Winning level 5 again raises the plain event once more but not the milestone. The lost level
    // 30 below counts for neither.
    CommonEvents::NotifyLevelCompleted(5, "", true);
    CommonEvents::NotifyLevelCompleted(30, "", false);
    auto watch = [](AdType type, int count) {
        Advertising::IMediationAdActionParams ad;
        ad.AdType = type;
        // The milestone follows this lifetime count, which is set by hand, so no ad has to be
        // shown.
        ad.ShowInLifetimeCount = count;
        Service<IMediationAnalyticsService>().SendAdFullyWatched(ad);
    };
    for (int count = 1; count <= 20; ++count) watch(AdType::Interstitial, count);
    for (int count = 1; count <= 12; ++count) watch(AdType::RewardedVideo, count);

    // A multiset, so that a milestone sent twice by one service would be noticed.
    std::multiset<std::string> numbered;  // all other events have the number as a property
    int each = 0;
    for (const std::string& line : platform::ServiceRecord::Take()) {
        size_t name = line.find(" af_");
        if (name == line.npos) continue;
        // Cuts out the name between the space before af_ and the next one, as in
        // af_level_achieved5. A digit at its end marks a milestone.
        std::string event = line.substr(name + 1, line.find(' ', name + 1) - name - 1);
        if (std::isdigit(static_cast<unsigned char>(event.back()))) numbered.insert(event);
        else ++each;
    }
    std::multiset<std::string> expected;
    // Two services report each name, which makes 18 entries. Level 25 and interstitial 20 are
    // missing on purpose: those multiples of five lie past the end of their rules.
    for (const char* name : {"af_level_achieved5", "af_level_achieved10", "af_level_achieved15",
                             "af_level_achieved20", "af_ad_interstitial5", "af_ad_interstitial10",
                             "af_ad_interstitial15", "af_ad_reward5", "af_ad_reward10"})
        for (int service = 0; service < 2; ++service) expected.insert(name);
    EXPECT_EQ(numbered, expected);
    // 25 levels and the repeated one make 26. The 20 interstitials add nothing here.
    EXPECT_EQ(each, 26 + 12);  // levels won, rewards watched
}

TEST_F(AttributionTest, AnAuthoredListOfMilestonesTakesThePlaceOfTheRule) {
    Content::SetFile("sdk/FirebaseAnalyticsOverridesSettings.asset",
                     "FirebaseAnalyticsOverridesSettings "
                     "GameEventSettings={Android={LogicType=List Sequence=[2 7] IsCustomized=true}}");
    Start();
    for (int level = 1; level <= 10; ++level) CommonEvents::NotifyLevelCompleted(level, "", true);
    std::string told = Told("firebase logEvent af_level");
    // Of ten levels only 2 and 7 are told. If the rule still applied beside the list, 5 and 10
    // would make it four lines.
    EXPECT_EQ(std::count(told.begin(), told.end(), '\n'), 2) << told;
    EXPECT_NE(told.find("af_level_achieved7"), told.npos) << told;
}

TEST_F(AttributionTest, APurchaseReachesTheServiceByOneWayOnly) {
    struct {
        // With the connector on, the service reports the sale by itself; without it, the SDK sends
        // the purchase for validation. The last case differs only in a small letter:
        // "subscription" is not recognized and goes out as one-time.
        const char *settings, *kind, *told;
    } cases[] = {{"PurchaseConnectorEnable={Android=true}", "Subscription",
                  "appsflyer purchaseRevenue club t1 $2.99\n"},
                 {"", "Subscription", "appsflyer validateAndSendInAppPurchase subscription t1 club\n"},
                 {"", "subscription", "appsflyer validateAndSendInAppPurchase one-time t1 club\n"}};
    // This event is static and outlives every run, so the listener is added once and removed at
    // the end.
    auto& checked = AppsFlyer::AppsFlyerPurchaseConnectorEvents::DidReceivePurchaseRevenueValidationInfo;
    checked.Add(&Hear);
    for (auto& [settings, kind, told] : cases) {
        Content::SetFile("sdk/AppsFlyerSettings.asset", std::string("AppsFlyerSettings ") + settings);
        Content::SetFile("sdk/AppMetricaSettings.asset",
                         "AppMetricaSettings PurchaseEventsMask=PurchaseClick");
        Start();
        Told("");
        platform::StoreProduct product;
        product.Definition.Id = "club";
        product.TransactionId = "t1";
        product.LocalizedPriceText = "$2.99";
        // Both ways are tried in each case, the store's own notice and the SDK's call, and only
        // one may get through.
        platform::Service<platform::IStore>::Get().Sold.Raise(product);
        Service<InAppPurchasesAnalyticsService>().LogPurchaseSuccess(
            {.Placement = "shop", .TransactionId = "t1", .ProductId = "club", .ProductType = kind});
        // An empty settings text means the connector is off, and then no validation result is
        // expected.
        EXPECT_EQ(Heard(), *settings ? R"({"productId":"club","transactionId":"t1"})" : "");
        EXPECT_EQ(Told("app"), told);  // the mask keeps it from the other service
        EndRun();
    }
    checked.Remove(&Hear);
}

TEST_F(AttributionTest, ATapOnAnotherGamesBannerCountsWithoutANetworkToo) {
    Content::SetFile("sdk/AppsFlyerSettings.asset", R"(AppsFlyerSettings ClickLinkHost="links.example")");
    Start();
    platform::Device::Get().Network = platform::Reachability::NotReachable;
    Told("");
    ICrossPromoAdActionParams banner;
    banner.AdType = AdType::Banner;
    // The space and the ampersand show the difference: the service gets the name as it is, the
    // link gets Ten+%26+more.
    banner.CreativeName = "Ten & more";
    banner.CreativeId = "7";
    banner.CampaignName = "spring";
    banner.PlatformAppId = "app.ten";
    *App::Name = "Nine";
    Service<ICrossPromoAnalyticsService>().SendAdImpressionReceived(banner);
    Service<ICrossPromoAnalyticsService>().SendAdClicked(banner);
    // The whole record is compared, so nothing else may be sent. The tap gives two calls, one to
    // the service and one that opens the link, and both carry the campaign as a parameter, which
    // the impression does not.
    EXPECT_EQ(Told(""),
              "appsflyer recordCrossPromoteImpression app.ten spring af_adset=banner af_ad=Ten & more "
              "af_ad_id=7 af_siteid=Nine\n"
              "appsflyer attributeAndOpenStore app.ten spring af_adset=banner af_ad=Ten & more af_ad_id=7 "
              "af_campaign=spring af_siteid=Nine\n"
              "browser open https://links.example/app.ten?af_adset=banner&af_ad=Ten+%26+more&af_ad_id=7&"
              "af_campaign=spring&af_siteid=Nine\n");
}

// A player who refused the form gets no id; that is no fault.
TEST_F(AttributionTest, AMissingIdIsAFaultOnlyWhereThePlayerAllowedIt) {
    struct {
        const char *consent, *logged;
    } cases[] = {{"NotRequired",
                  "Firebase: the local service was told to fail\n"
                  "Velloran:E: Failed to get analytics instance id. Store and access info allowed: True\n"},
                 {"Required",
                  "Velloran:W: Failed to get analytics instance id. Store and access info allowed: False\n"}};
    for (auto& [consent, logged] : cases) {
        // Two answers in one script, parted by a line break: the consent status changes from case
        // to case, while the id fails in both.
        Answers(Format("consent.status {0}\nfirebase.instanceId fail", consent));
        Start();
        Step(0.5);
        EXPECT_EQ(Logged(), logged);
        // The crash key is set in both cases; only the level of the log message depends on the
        // consent.
        EXPECT_NE(Told("firebase setCrashKey").find("LastFbsExceptionErrorCode 8"), std::string::npos);
        EndRun();
    }
}

}  // namespace
