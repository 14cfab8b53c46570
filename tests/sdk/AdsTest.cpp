// Full-screen ads from the first load to their end, as the game and the services see them.
#include "platform/Service.h"
#include "platform/ads/AdPage.h"
#include "platform/ads/IAppLovinMax.h"
#include "sdk/ads/VelloranAdvertising.h"
#include "sdk/ads/applovin/AppLovinHelper.h"
#include "sdk/ads/applovin/AppLovinMediator.h"
#include "tests/sdk/StartedSdk.h"

namespace {

using namespace VelloranSDK::Module::Advertising;
using platform::AdPage;

// Plays the game's part towards the ad layer: it asks for ads through static calls, scripts the
// services' replies with Answers and lets time pass with Step. What follows is checked in three
// places: Heard holds the results given to callbacks, Told the calls that reached the services,
// and Logged the SDK's own messages. Reading them also empties them, so each check covers only
// what came since the last. Most tests begin with StartWithAds, which brings both full-screen
// kinds to a loaded state first.
class AdsTest : public StartedSdkTest {
protected:
    static bool IsThere(AdType type = AdType::RewardedVideo) {
        return VelloranAdvertising::IsAdAvailable(type, "Test");
    }
    // Each result is noted by name, and several are joined by spaces in the order they came, as in
    // "Error Success".
    static void Show(AdType type = AdType::RewardedVideo) {
        auto hear = [](AdActionResultType result) { Hear(NameOf(result)); };
        if (type == AdType::Interstitial) VelloranAdvertising::ShowInterstitialVideo("Test", hear);
        else VelloranAdvertising::ShowRewardVideo("Test", hear);
    }
    static int Count() { return Preferences::GetInt("Velloran.RewardedVideoCount"); }
    static void LetThemLoad() {
        VelloranAdvertising::SetAdLoadingStatus(AdType::RewardedVideo | AdType::Interstitial, true);
    }
    // Replaces the settings file, so it has to come before Start.
    static void HaveOnlyBanners() {
        Content::SetFile("sdk/AdvertisingSettings.asset",
                         "AdvertisingSettings SupportedAdModules=[Banner] IsAdAutoLoadingEnabled=true "
                         "IsAppLovinEnabled=true\n");
    }
    void StartWithAds() {
        Start();
        LetThemLoad();
        Until([] { return IsThere() && IsThere(AdType::Interstitial); });
        ASSERT_TRUE(IsThere() && IsThere(AdType::Interstitial));
        // Drops the calls made while starting and loading; a later "max load" line is then a new
        // request.
        Told("");
    }
};

TEST_F(AdsTest, OneThatIsWatchedPaysAndHoldsAllOthers) {
    StartWithAds();
    Show();
    // The second request is refused at once, before any time passes, while the first goes on
    // undisturbed.
    Show();
    EXPECT_EQ(Heard(), "NotAvailable");
    Step(1);
    EXPECT_TRUE(Page<AdPage>());
    EXPECT_FALSE(IsThere() || IsThere(AdType::Interstitial));
    // Nobody attends the device here, so the page ends by itself within these six seconds. Tests
    // that set IsAttended have to close it.
    Step(5);
    EXPECT_EQ(Heard(), "Success");
    EXPECT_FALSE(Page<AdPage>());
    EXPECT_TRUE(IsThere(AdType::Interstitial));
    EXPECT_EQ(Count(), 1);
    EXPECT_NE(Told("appmetrica reportEvent ad_reward_ilrd").find(R"("num":1,)"), std::string::npos);
}

TEST_F(AdsTest, OneThatIsLeftEarlyPaysNothing) {
    StartWithAds();
    platform::Device::Get().IsAttended = true;
    platform::Device::Get().Network = platform::Reachability::ReachableViaLocalAreaNetwork;
    Show();
    Step(2);
    ASSERT_TRUE(Page<AdPage>());
    // A rewarded ad can be left after two seconds, but that gives Skip and leaves the stored count
    // at 0.
    EXPECT_TRUE(Page<AdPage>()->CloseButton->Active());
    Page<AdPage>()->Close();
    EXPECT_EQ(Heard(), "Skip");
    EXPECT_EQ(Count(), 0);

    Show(AdType::Interstitial);
    Step(2);
    EXPECT_FALSE(Page<AdPage>()->CloseButton->Active());  // this one is watched before the player goes on
    Step(4);
    EXPECT_TRUE(Page<AdPage>()->CloseButton->Active());
    Page<AdPage>()->Close();
    EXPECT_EQ(Heard(), "Success");
}

TEST_F(AdsTest, WhoClosesTheGameOverAWatchedOneIsPaid) {
    StartWithAds();
    platform::Device::Get().IsAttended = true;
    Show();
    Step(3);
    World::SetPaused(true);
    EXPECT_TRUE(Page<AdPage>());  // not over yet
    // Six seconds in, the ad has been watched to its end, but the page is still open and no result
    // has been given. The pause that follows brings it.
    Step(3);
    EXPECT_EQ(Heard(), "");
    World::SetPaused(true);
    EXPECT_EQ(Heard(), "Success");
}

TEST_F(AdsTest, TheyCloseByThemselvesAfterThePublishersTime) {
    // Has to be in place before the start. The interstitial closes between 6.5 and 7.5 seconds, as
    // its 7 demands; the rewarded one outlasts its 2 and closes between 4.5 and 5.5, because the
    // reward is waited for.
    Content::SetFile(
        "platform/remote_config.json",
        R"({"AlAdCloseEnabled": "true", "AlAdCloseInterTime": "7", "AlAdCloseRewardTime": "2"})");
    StartWithAds();
    platform::Device::Get().IsAttended = true;
    Show(AdType::Interstitial);
    Step(6.5);
    EXPECT_TRUE(Page<AdPage>());
    Step(1);
    EXPECT_EQ(Heard(), "Success");
    EXPECT_NE(Told("orvento").find("ad_inter_auto_close"), std::string::npos);
    Show();
    Step(4.5);
    EXPECT_TRUE(Page<AdPage>()) << "its reward comes after five seconds";
    Step(1);
    EXPECT_EQ(Heard(), "Success");
    EXPECT_FALSE(Page<AdPage>());
}

TEST_F(AdsTest, AFailureIsToldAndTheNextOneLoadsAtOnce) {
    StartWithAds();
    Answers("ads.show fail");
    Show();
    Step(0.1);
    EXPECT_EQ(Heard(), "Error");
    // The new request goes out within a tenth of a second: a failed show does not wait as a failed
    // load does.
    EXPECT_EQ(Told("max load"), "max load rewarded for_a_reward\n");
    Step(1.1);
    EXPECT_TRUE(IsThere());
}

TEST_F(AdsTest, WhoShowsAnAdThatNeverOpensHearsOfItAndTheNextOneComes) {
    StartWithAds();
    Answers("ads.show never");
    Show();
    Step(9);
    EXPECT_EQ(Heard(), "");
    // Silent at 9 seconds, given up by 11. The next ad has loaded by then as well.
    Step(2);
    EXPECT_EQ(Heard(), "Error");
    EXPECT_TRUE(IsThere());
}

TEST_F(AdsTest, WhoShowsTheNextOneAsSoonAsTheFirstIsGivenUpSeesIt) {
    StartWithAds();
    // The answer serves one show only, so the second one, made from the callback, opens normally.
    Answers("ads.show never");
    VelloranAdvertising::ShowRewardVideo("Test", [](AdActionResultType result) {
        Hear(NameOf(result));
        // This runs inside the first ad's answer, so the ad given up must no longer count as
        // showing when its callback is called.
        Show();
    });
    using platform::IAppLovinMax;
    // Asks the service directly for another ad while the first still hangs, so that one can be
    // ready when the callback wants it.
    platform::Service<IAppLovinMax>::Get().Load(IAppLovinMax::Formats::Rewarded, "for_a_reward");
    Step(20);
    EXPECT_EQ(Heard(), "Error Success");
    EXPECT_TRUE(IsThere());
}

TEST_F(AdsTest, AListenerThatThrowsEndsNoKindOfAd) {
    StartWithAds();
    auto fail = [](AdType) { throw std::runtime_error("a listener"); };
    VelloranAdvertising::OnAdOpened.Add(&witness, fail);
    VelloranAdvertising::OnAdClosed.Add(&witness, fail);
    // The second round shows that the exceptions of the first left no kind of ad stuck as open.
    for (int i = 0; i < 2; ++i) {
        Show();
        Step(7);
        EXPECT_EQ(Heard(), "Success");
        EXPECT_TRUE(IsThere() && IsThere(AdType::Interstitial));
    }
    EXPECT_NE(Logged().find("a listener"), std::string::npos);
}

// No consent may be reported before it is known whether the player has to be asked.
TEST_F(AdsTest, TheMediationHearsOfAConsentOnlyWhereNoneIsNeeded) {
    struct {
        const char *script, *told;
    } cases[] = {{"consent.status never", ""},
                 {"consent.status fail", ""},
                 {"consent.status NotRequired", "max setHasUserConsent true\n"}};
    for (auto& [script, told] : cases) {
        Answers(script);
        Start(15);
        // The SDK has to finish its start even when the consent status never arrives.
        EXPECT_TRUE(Velloran::IsInitialized());
        EXPECT_EQ(Told("max setHasUserConsent"), told) << script;
        EndRun();
    }
}

TEST_F(AdsTest, NoneLoadsBeforeTheGameAllowsIt) {
    Start();
    Step(1);
    EXPECT_EQ(Told("max load"), "");
    // Only one kind is allowed, and only that kind is requested; the rewarded one stays unloaded.
    VelloranAdvertising::SetAdLoadingStatus(AdType::Interstitial, true);
    Step(0.1);
    EXPECT_EQ(Told("max load"), "max load interstitial between_levels\n");
}

TEST_F(AdsTest, SeveralRequestsWithinOneFrameLoadOne) {
    StartWithAds();
    using VelloranSDK::Module::AppLovin::AppLovinAdvertisingMediatorImplementor;
    auto mediator = Velloran::ServiceLocator().Resolve<AppLovinAdvertisingMediatorImplementor>();
    // Both calls come before the next frame and end in one request, although an ad is already
    // loaded.
    for (int i = 0; i < 2; ++i) mediator->SupportedAdsModules[0]->LoadAd();
    Step(0.1);
    EXPECT_EQ(Told("max load"), "max load rewarded for_a_reward\n");
}

TEST_F(AdsTest, AKindWithoutAnIdIsReportedAndNeverAskedFor) {
    // Only the rewarded entry lacks its id. It must cost one message and must not hold up the
    // other kind.
    Content::SetFile("sdk/AppLovinSdkSettings.asset",
                     "AppLovinSdkSettings AdModules=[{AdType=RewardedVideo} "
                     "{AdType=Interstitial AndroidModuleId=between_levels}]");
    Start();
    LetThemLoad();
    Step(1);
    EXPECT_EQ(Told("max load"), "max load interstitial between_levels\n");
    EXPECT_EQ(Logged(), "Velloran:E: there is no ad unit for RewardedVideo: it stays unavailable\n");
}

TEST_F(AdsTest, ALoadedOneIsThrownAwayAndTheNextOneComes) {
    StartWithAds();
    auto& ads =
        Velloran::ServiceLocator().Resolve<VelloranSDK::Module::AppLovin::IAppLovinHelper>()->Rewarded;
    ads.OnAdLoaded.Add(&witness, [](IMediationAdActionParams&) { Hear("loaded"); });
    ads.OnAdDestroy.Add(&witness, [](IMediationAdActionParams&) { Hear("destroyed"); });
    ads.OnAdDestroyFailed.Add(&witness, [](IMediationAdActionParams& p) { Hear(p.ErrorMessage); });
    Answers("ads.destroy fail");
    // The refused attempt keeps the ad, which is why the second one still finds something to
    // destroy.
    EXPECT_FALSE(ads.DestroyLoadedAd());
    EXPECT_TRUE(ads.DestroyLoadedAd());
    EXPECT_FALSE(IsThere());
    EXPECT_FALSE(ads.DestroyLoadedAd());  // there is none
    // No one asks for the replacement: destroying an ad starts the next load, which takes about a
    // second.
    Step(1.1);
    EXPECT_TRUE(IsThere());
    EXPECT_EQ(Heard(), "the ad is in use destroyed loaded");
    EXPECT_EQ(Logged(), "Velloran:W: Failed to destroy rewarded ad: the ad is in use\n");

    // Changed after the start and still obeyed, so the setting is read at each attempt. The
    // refusal leaves the ad available.
    VelloranSDK::Module::AppLovin::AppLovinAdditionalSettings::Instance().AndroidAdDestroyEnabledAdTypes =
        AdType::Interstitial;
    EXPECT_FALSE(ads.DestroyLoadedAd());
    EXPECT_NE(Logged().find("Not allowed to destroy ad"), std::string::npos);
    EXPECT_TRUE(IsThere());
}

TEST_F(AdsTest, FailedLoadsAreTriedAgainLaterAndLater) {
    Answers("ads.load * fail");
    Start();
    LetThemLoad();
    std::vector<int> waits;
    double failed = 0;
    while (waits.size() < 8) {
        // The limit of 100 has to exceed the longest gap: a wait of 64 and the second a load
        // takes.
        Until([] { return !Told("max load rewarded").empty(); }, 100);
        // The first load has no failure before it, so eight waits need nine loads. One requested
        // at 10 fails at 11; if the next is requested at 13, the wait is 2.
        if (failed > 0) waits.push_back(int(std::round(Time::Real - failed)));
        failed = Time::Real + 1;  // the service takes a second
    }
    // The wait doubles up to 64 and then stays there.
    EXPECT_EQ(waits, (std::vector{2, 4, 8, 16, 32, 64, 64, 64}));
}

TEST_F(AdsTest, WithoutANetworkTheAnswerComesTwiceWhenAnAdWasLoadedBefore) {
    StartWithAds();
    platform::Device::Get().Network = platform::Reachability::NotReachable;
    // The callback runs twice for this one request: NoInternet at once, then the result of the ad
    // that was loaded earlier. A listener must not take the first answer for the last.
    Show();
    EXPECT_EQ(Heard(), "NoInternet");
    Step(7);
    EXPECT_EQ(Heard(), "Success");
    EXPECT_FALSE(IsThere());  // none can be loaded now
}

TEST_F(AdsTest, WhoLacksABannerMayAskForAnotherAtOnce) {
    Start();
    std::string place = "the shop's second page";
    VelloranAdvertising::DisplayBanner("Test", [place](AdActionResultType result) {
        // The inner request comes before the captured text is used. If it replaced the callback
        // that is still running, that text would be gone by the next line.
        VelloranAdvertising::DisplayBanner("Other", nullptr);
        Hear(Format("{0} on {1}", NameOf(result), place));
    });
    EXPECT_EQ(Heard(), "NotAvailable on " + place);
}

TEST_F(AdsTest, ABannerThatIsAskedForWhileItLoadsIsShownAndPaidOnce) {
    HaveOnlyBanners();
    Start();
    Told("");
    VelloranAdvertising::DisplayBanner("Menu", nullptr);
    Step(3);
    std::string told = Told("orvento logEvent $default_instance ad_banner_ilrd");
    // One line break means one paid impression, although the request came while the banner was
    // loading.
    EXPECT_EQ(std::count(told.begin(), told.end(), '\n'), 1) << told;
}

TEST_F(AdsTest, ABannerThatIsAskedForBeforeItsBidIsThereIsMadeOnce) {
    HaveOnlyBanners();
    // The bid never comes, yet the banner must be made without it, and only once.
    Answers("amazon.request never");
    Start();
    VelloranAdvertising::DisplayBanner("Menu", nullptr);
    Step(12);
    EXPECT_EQ(Told("max createBanner"), "max createBanner banner 7\n");
}

TEST_F(AdsTest, WithoutTheSdkTheAnswerComesAllTheSame) {
    // There was no Start: the caller still gets an answer, within the call itself.
    Show();
    EXPECT_EQ(Heard(), "NotAvailable");
    EXPECT_EQ(Logged(), "Velloran:E: Advertising not initialised.\n");
}

}  // namespace
