// What is reported about an ad, event by event, to a service that wants everything.
#include "engine/core/time/Clock.h"
#include "sdk/analytics/AnalyticsService.h"
#include "sdk/analytics/areas/CrossPromo.h"
#include "sdk/analytics/areas/MediationAdsAnalytics.h"
#include "tests/Support.h"

namespace {

using namespace VelloranSDK::Module;
using namespace VelloranSDK::Module::Analytics;

// Sends one filled-in ad record through a list of reporting methods and compares the exact text
// that comes out for each ad type. Everything writes each event as a line of its name, its
// properties and a mark when sending is forced, and Take hands that text over and empties it. The
// fixture owns the service, the game's event source and the ad, and each test builds its reporter
// on them. A second test drives the clock by hand to see when a repeated need is reported again.
class Everything final : public AbstractAnalyticsService {
public:
    Everything() : AbstractAnalyticsService("Everything") { OnInitialized(); }
    const char* ClassName() const override { return "Everything"; }
    std::string Take() { return std::exchange(_events, ""); }

protected:
    void SendEventToService(const std::string& name, const PropertyMap& properties, bool force) override {
        _events += name;
        // Properties are written in the map's own order, so the expected texts fix that order too.
        for (auto& [key, value] : properties) _events += " " + key + "=" + value.Text();
        _events += force ? " now\n" : "\n";
    }

private:
    std::string _events;
};

class AdReportsTest : public GameTest {
protected:
    AdReportsTest() {
        ad.MediationName = "M";
        ad.AdNetworkName = "N";
        ad.Placement = "P";
        ad.CreativeId = "C";
        ad.AdUnitId = "U";
        ad.Revenue = 0.5;
        ad.RetryCount = 2;
        // This comes out as num=3 in the expected lines; the values differ from field to field so
        // that a mixed-up one shows.
        ad.ShowInSessionCount = 3;
        ad.SetError(4, "E");
        ad.ImpressionParameters = {{"med", "I"}, {"country", "DE"}};
    }
    std::string ReportAll(AdType type) {
        using A = IMediationAdsAnalytics;
        AbstractMediationAdsAnalyticsWithCounters reports(type, game, service);
        // The calls run in the order of this list, and the expected texts rely on it. The last
        // two, for destroying, add no line for any of the three types.
        for (auto send : {&A::SendAdNeeded, &A::SendAdRequested, &A::SendAdLoaded, &A::SendAdLoadFailed,
                          &A::SendAdTryShow, &A::SendAdShow, &A::SendAdShowFailed, &A::SendAdFullyWatched,
                          &A::SendAdClosed, &A::SendAdAutoClosed, &A::SendAdClicked,
                          &A::SendAdImpressionReceived, &A::SendAdTryDestroy, &A::SendAdDestroy})
            (static_cast<A&>(reports).*send)(ad);
        return service.Take();
    }
    Everything service;
    GameEventsAnalyticsService game;
    Advertising::IMediationAdActionParams ad;
};

TEST_F(AdReportsTest, EachKindOfAdHasItsWords) {
    std::string fullScreen =
        "ad_*_needed med=M num=3 ad_in_cache=1 placement=P\n"
        "ad_*_request med=M adUnitId=U num=3 retry=2\n"
        "ad_*_response med=M ad_network=N adUnitId=U num=3 retry=2 revenue=0.5 creative_id=C\n"
        "ad_*_response_error med=M adUnitId=U num=3 retry=2 errcode=4 errtext=E\n"
        "ad_*_try_show med=M ad_network=N num=3 placement=P creative_id=C volume_music_value=1.00 "
        "volume_music_muted=False\n"
        "ad_*_show med=M ad_network=N num=3 placement=P creative_id=C\n"
        "ad_*_show_error med=M ad_network=N num=3 placement=P errcode=4 errtext=E creative_id=C\n"
        "ad_*_full med=M ad_network=N num=3 placement=P creative_id=C\n"
        "ad_*_close med=M ad_network=N num=3 placement=P creative_id=C\n"
        "ad_*_auto_close med=M ad_network=N num=3 placement=P creative_id=C\n"
        "ad_*_click med=M ad_network=N num=3 placement=P creative_id=C now\n"
        "ad_*_ilrd med=I country=DE num=3 creative_id=C\n";
    auto with = [&](const std::string& word) {
        std::string text = fullScreen;
        // Each search starts again at the front, so a word that contained a star would never let
        // the loop end.
        for (size_t at; (at = text.find('*')) != text.npos;) text.replace(at, 1, word);
        return text;
    };
    EXPECT_EQ(ReportAll(AdType::RewardedVideo), with("reward"));
    std::string interstitial = with("inter"), full = "ad_inter_full";  // nobody watches these for a reward
    size_t begin = interstitial.find(full);
    // The length counts the line break too: 65 characters go, and the lines around it stay whole.
    interstitial.erase(begin, interstitial.find('\n', begin) + 1 - begin);
    EXPECT_EQ(ReportAll(AdType::Interstitial), interstitial);
    EXPECT_EQ(ReportAll(AdType::Banner),
              "ad_banner_request med=M\n"
              "ad_banner_response med=M ad_network=N num=3 retry=2 creative_id=C\n"
              "ad_banner_response_error med=M adUnitId=U num=3 retry=2 errcode=4 errtext=E\n"
              "ad_banner_visible visible=on placement=P\n"
              "ad_banner_visible visible=off placement=P\n"
              "ad_banner_click med=M ad_network=N num=3 placement=P creative_id=C now\n"
              "ad_banner_ilrd med=I country=DE num=3 creative_id=C\n");
}

TEST_F(AdReportsTest, TheSameNeedIsToldAgainOnlyAfterAWhileOrALevel) {
    AbstractMediationAdsAnalyticsWithCounters reports(AdType::Interstitial, game, service);
    double now = 1767268800;
    // Time adds up from call to call: the argument is what has passed since the previous question,
    // not since the start.
    auto isTold = [&](double after) {
        Clock::FollowFrames(true, now += after);
        reports.SendAdNeeded(ad);
        return !service.Take().empty();
    };
    EXPECT_TRUE(isTold(0));
    EXPECT_FALSE(isTold(10));
    // The need was told at 0 and held back at 10. Being told at 20 shows that the wait runs from
    // the last report and not from the last attempt.
    EXPECT_TRUE(isTold(10));
    // Another result makes it a different need, which is told after 1 although the wait is not
    // over.
    ad.ActionResultType = Advertising::AdActionResultType::NotAvailable;
    EXPECT_TRUE(isTold(1));
    EXPECT_FALSE(isTold(1));
    // After this event the same need passes with no time gone by.
    game.OnAnyEventSent.Raise();
    EXPECT_TRUE(isTold(0));
    // The setting belongs to Clock and not to the fixture, so it has to be undone here.
    Clock::FollowFrames(false);
}

}  // namespace
