// Remote values over the game's defaults, from one start to the next.
#include "engine/core/time/Clock.h"
#include "sdk/ads/applovin/AppLovinSettings.h"
#include "sdk/analytics/orvento/OrventoService.h"
#include "sdk/remoteconfig/RemoteConfig.h"
#include "tests/sdk/StartedSdk.h"

namespace {

using namespace VelloranSDK::Module::RemoteConfig;

// Puts a server's text in place, sets the clock and starts the SDK, then reads back the status and
// a value. The clock is shared by the whole program, so the destructor gives it back; otherwise
// later tests would run at this fixture's time.
class RemoteConfigTest : public StartedSdkTest {
protected:
    static constexpr double kNow = 1'800'000'000, kHour = 3600;
    RemoteConfigTest() { Clock::FollowFrames(true, kNow); }
    ~RemoteConfigTest() override { Clock::FollowFrames(false); }

    static void ServerSays(std::string json) {
        // Takes effect with the next fetch; values that have already been activated stay as they
        // are until then.
        Content::SetFile("platform/remote_config.json", std::move(json));
    }
    static IRemoteConfig& Config() { return *Velloran::ServiceLocator().Resolve<IRemoteConfig>(); }
    static std::string Now() {
        // Status and value in one text, such as "Remotes 1" for a fresh 1 from the server, "Cached
        // 1" for one kept from an earlier run and "Defaults 0" for the game's own.
        return Format("{0} {1}", NameOf(Config().Status()), Config().GetLong("InterConfigIndex"));
    }
    std::string AfterAStart(double hoursLater) {
        EndRun();
        ServerSays(R"({"InterConfigIndex": "2"})");
        // Hours count from kNow and not from the previous start: 11 and then 13 are two hours
        // apart. A negative number sets the clock back.
        Clock::FollowFrames(true, kNow + hoursLater * kHour);
        Start();
        return Now();
    }
};

TEST_F(RemoteConfigTest, TheServersValuesCountFromItsAnswerOnAndForTwelveHours) {
    ServerSays(R"({"InterConfigIndex": "1"})");
    Answers("remote.fetch never");
    Start();
    EXPECT_EQ(Now(), "Defaults 0");
    // The script's silence was spent on the fetch of the start, so this second one gets the
    // server's answer.
    Config().CheckForUpdates();
    Step(0.1);
    EXPECT_EQ(Now(), "Remotes 1");

    // Eleven hours after the answer the saved 1 is still used and the server's 2 is not seen. At
    // thirteen hours the twelve are over and the 2 is fetched.
    EXPECT_EQ(AfterAStart(11), "Cached 1");
    EXPECT_EQ(AfterAStart(13), "Remotes 2");
}

TEST_F(RemoteConfigTest, WithoutAServerTheDefaultsStand) {
    Answers("remote.fetch fail");
    Start();
    EXPECT_EQ(Now(), "Defaults 0");
    // A failed fetch still completes the initialization, so nothing that waits for it is left
    // hanging.
    EXPECT_TRUE(Config().IsFullyInitialized());
}

TEST_F(RemoteConfigTest, ABrokenAnswerLeavesTheValuesThatWereThere) {
    ServerSays(R"({"InterConfigIndex": "1"})");
    Start();
    EXPECT_EQ(Now(), "Remotes 1");
    EndRun();
    ServerSays("<html>502 Bad Gateway");
    // More than twelve hours on, so that the start really asks the server; earlier it would use
    // the saved values and never meet the broken text.
    Clock::FollowFrames(true, kNow + 13 * kHour);
    Start();
    EXPECT_EQ(Now(), "Cached 1");
    EXPECT_NE(Logged().find("platform/remote_config.json is no JSON object"), std::string::npos);
    EXPECT_EQ(AfterAStart(13.1), "Remotes 2");  // it is asked again at once, not twelve hours later
}

TEST_F(RemoteConfigTest, WhatCouldNotBeActivatedDoesNotCountYet) {
    ServerSays(R"({"InterConfigIndex": "1"})");
    Answers("remote.activate fail");
    Start();
    // Fetching and activating are two steps: the 1 has arrived, but until activation succeeds the
    // default 0 is what callers read.
    EXPECT_EQ(Config().GetLong("InterConfigIndex"), 0);
    Config().CheckForUpdates();
    Step(0.1);
    EXPECT_EQ(Config().GetLong("InterConfigIndex"), 1);
}

TEST_F(RemoteConfigTest, ANumberNeedsNoQuotesAndWhatIsNoTextLeavesItsDefault) {
    // A bare 1 is taken like "1". An object is not turned into text: the key is reported and keeps
    // its default, while the other key still counts.
    ServerSays(R"({"InterConfigIndex": 1, "AlAdCloseInterTime": {"seconds": 5}})");
    Start();
    EXPECT_EQ(Now(), "Remotes 1");
    EXPECT_EQ(Config().GetString("AlAdCloseInterTime"), "0");
    EXPECT_EQ(Logged(), "platform/remote_config.json: the value of AlAdCloseInterTime must be a text\n");
}

TEST_F(RemoteConfigTest, ATimeFromAClockThatWentWrongHoldsNothingBack) {
    ServerSays(R"({"InterConfigIndex": "1"})");
    Start();
    // The clock goes back a year, so the saved time of the last answer lies 8760 hours ahead.
    // Merely asking whether twelve hours have passed would keep the old values for that whole
    // year.
    EXPECT_EQ(AfterAStart(-24 * 365), "Remotes 2");
}

TEST_F(RemoteConfigTest, TheServerChangesValuesWhileTheGameRuns) {
    ServerSays(R"({"InterConfigIndex": "1"})");
    Start();
    Config().StatusChanged.Add(&Config(), [&](RemoteConfigStatus) { Hear(Now()); });
    Step(6);
    // Six seconds with an unchanged text: listeners hear nothing as long as the server has nothing
    // new.
    EXPECT_EQ(Heard(), "");
    ServerSays(R"({"InterConfigIndex": "2"})");
    Step(6);
    EXPECT_TRUE(Heard().starts_with("Remotes 2"));
}

TEST_F(RemoteConfigTest, WhoHearsOfNewValuesFindsTheFiltersInPlace) {
    // The value is itself a JSON text inside JSON, hence the escaped quotes.
    ServerSays(R"({"OrvixEventsFilter": "{\"BlockedEvents\":[\"noise\"]}"})");
    Answers("remote.fetch never");
    Start();
    // Empties the record, so that the comparison below sees these two events and nothing from the
    // start.
    Told("");
    auto send = [] {
        auto orvento = Velloran::ServiceLocator().Resolve<VelloranSDK::Module::Analytics::OrventoService>();
        orvento->SendEvent("noise");
        orvento->SendEvent("news");
    };
    // The fetch has had no answer, so the filter is not known yet and both events go through.
    send();
    EXPECT_EQ(Told("orvento"),
              "orvento logEvent $default_instance noise {}\norvento logEvent $default_instance news {}\n");
    // Sends from inside the notification. This passes only if the new filter is applied before
    // listeners are called; in the other order noise would slip through once.
    Config().StatusChanged.Add(&Config(), [&](RemoteConfigStatus) { send(); });
    Config().CheckForUpdates();
    Step(0.1);
    std::string told = Told("orvento");
    EXPECT_EQ(told.find("noise {}"), told.npos);
    EXPECT_NE(told.find("news {}"), told.npos);
}

TEST_F(RemoteConfigTest, ThePublishersOwnServiceHearsOnlyWhatItWants) {
    Start();
    // Drops what the start itself sent, so the exact comparison covers just the three events
    // below.
    Told("");
    auto orvento = Velloran::ServiceLocator().Resolve<VelloranSDK::Module::Analytics::OrventoService>();
    for (const char* event : {"screen_show", "ad_reward_try_show", "level_start"}) orvento->SendEvent(event);
    EXPECT_EQ(Told("orvento"), "orvento logEvent $default_instance level_start {}\n");
}

TEST_F(RemoteConfigTest, ABrokenValueNeverOpensWhatTheLastOneLimited) {
    using VelloranSDK::Module::AppLovin::AppLovinAdditionalSettings;
    ServerSays(
        R"({"AlAdCloseEnabled": "true", "AlAdCloseInterTime": "30", "AlAdCloseInterNetworks": "[\"A\"]"})");
    Start();
    // The first text spoils the list of networks, the second the time, and the second also lacks
    // the list. Both limits must stay at their last good values, A and 30.
    for (const char* broken :
         {R"({"AlAdCloseEnabled": "true", "AlAdCloseInterTime": "30", "AlAdCloseInterNetworks": "[A"})",
          R"({"AlAdCloseEnabled": "true", "AlAdCloseInterTime": "soon"})"}) {
        ServerSays(broken);
        Step(6);
        auto& settings = AppLovinAdditionalSettings::Instance();
        EXPECT_EQ(settings.AllowedInterstitialAdCloseNetworks, std::vector<std::string>{"A"});
        EXPECT_EQ(settings.InterstitialAdCloseTime, 30);
        // The search stops at the part that both keys share, so it finds the message for the
        // networks as well as the one for the time.
        EXPECT_NE(Logged().find("Failed to apply remote key AlAdCloseInter"), std::string::npos);
    }
}

TEST_F(RemoteConfigTest, ATestIsToldWhenItHasANameAndAGroup) {
    // A name and a group belong together by the text of their ending, so 1 and 01 are two tests.
    // Test 2 has no group and is left out silently; test 3 has a group but an empty name and is
    // reported.
    ServerSays(R"({"AbTestName1": "exp_a", "AbTestGroup1": "B", "AbTestName2": "alone",
                   "AbTestName3": "", "AbTestGroup3": "A", "AbTestName01": "exp_b", "AbTestGroup01": "C"})");
    Start();
    Step(0.1);
    // exp_b comes first because the ending 01 sorts before 1 as text.
    EXPECT_EQ(Told("orvento setAbProperties"),
              "orvento setAbProperties $default_instance FBS {\"exp_b\":\"C\",\"exp_a\":\"B\"}\n");
    EXPECT_EQ(Logged(), "Velloran:W: [RemoteConfig] [Firebase] Test name for id 3 is null or empty\n");

    ServerSays(R"({"AbTestName1": "exp_a", "AbTestGroup1": "C"})");  // the player changes to another group
    Step(6);
    std::string told = Told("orvento setAbProperties");
    // The new set replaces the old one: exp_a moves from B to C, and exp_b is gone together with
    // its keys.
    EXPECT_NE(told.find("{\"exp_a\":\"C\"}"), told.npos);
    EXPECT_EQ(told.find("\"B\""), told.npos);
}

TEST_F(RemoteConfigTest, AFetchThatIsGivenUpFailsOnce) {
    Answers("remote.fetch never");
    Start();
    Config().Error.Add(&Config(), [](const RemoteConfigError& error) { Hear(error.Log); });
    Config().CheckForUpdates();
    Config().StopFetch();
    // The second call finds no fetch to cancel, so the message is heard just once.
    Config().StopFetch();
    Step(0.1);
    EXPECT_EQ(Heard(), "Fetch was manually cancelled");
}

TEST_F(RemoteConfigTest, ValuesThatAreHeldStayWhileTheServersStateIsTold) {
    ServerSays(R"({"InterConfigIndex": "1"})");
    Start();
    Config().LockStatus();
    // The first word is the status that is told, the rest is what can be read at that moment.
    // "Remotes Remotes 1" thus means that news was announced while the held 1 still stands.
    Config().StatusChanged.Add(&Config(), [](RemoteConfigStatus now) { Hear(NameOf(now) + (" " + Now())); });
    ServerSays(R"({"InterConfigIndex": "2"})");
    Step(6);
    EXPECT_TRUE(Heard().starts_with("Remotes Remotes 1"));
    // A check that is asked for explicitly brings the new value in despite the lock.
    Config().CheckForUpdates();
    Step(0.1);
    EXPECT_EQ(Config().GetLong("InterConfigIndex"), 2);
}

// ---- A game's own class of values
enum class Weathers { Dry, Rain };
// Gives the items their names, so that "Rain" can be read from a remote value and Text can print
// it.
ENUM(Weathers, Dry, Rain)
struct GameValues : AbstractRemoteData<GameValues> {
    BINDABLE(GameValues, IRemoteConfigData)
public:
    Weathers Weather = Weathers::Dry;
    int Price = 5;
    std::string Greeting = "Hello";
    GameValues() {
        // Ties a key to a member, and the two names may differ, as with ShopPrice and Price. It is
        // done in the constructor, so LiveGameValues follows the same keys without repeating them.
        Follow("Weather", Weather);
        Follow("ShopPrice", Price);
        Follow("Greeting", Greeting);
    }
    std::string Text() const { return Format("{0} {1} {2}", Weather, Price, Greeting); }
};
struct LiveGameValues final : GameValues {
    BINDABLE(LiveGameValues, IRemoteConfigData)
public:
    const char* ClassName() const override { return TypeName; }
    // Not permanent means that its values change with the server during a run; GameValues keeps
    // those of the start.
    bool IsPermanent() const override { return false; }
};
// Registers both classes while the program loads, before a test asks for them by name. Because of
// the &&, the second is added only if the first Add returned true.
const bool kAreKnown = RemoteDataTypes::Add<GameValues>() && RemoteDataTypes::Add<LiveGameValues>();

TEST_F(RemoteConfigTest, AClassOfTheGameFollowsItsKeys) {
    // Line ends of either kind, empty lines and unknown names in the list must not keep the
    // classes after them from being found.
    Content::SetFile("sdk/RemoteDataTypes.txt", "GameValues\r\n\r\nNobodyKnowsMe\r\nLiveGameValues\r\n");
    ServerSays(R"({"Weather": "Rain", "ShopPrice": "7", "Greeting": "Welcome"})");
    Start();
    Step(0.1);
    auto lasting = Velloran::ServiceLocator().Resolve<GameValues>();
    auto live = Velloran::ServiceLocator().Resolve<LiveGameValues>();
    EXPECT_EQ(lasting->Text(), "Rain 7 Welcome");
    ServerSays(R"({"Weather": "Snow", "ShopPrice": "8"})");
    Step(6);
    EXPECT_EQ(lasting->Text(), "Rain 7 Welcome");  // for the whole run
    // Snow is no item of Weathers, so Weather falls to Dry. Greeting has lost its key and becomes
    // empty; it does not return to Hello.
    EXPECT_EQ(live->Text(), "Dry 8 ");
    for (const char* values : {R"({"Weather": "Rain"})", "{}"}) {
        ServerSays(values);
        Step(6);
        EXPECT_EQ(live->Text(), "Rain 0 ") << values;  // without its key an enum keeps its item
    }
    Logged();
}

// ---- Every value is a text that can be read as any type
TEST(ConfigValueTest, ReadsNumbersAsPeopleWriteThem) {
    // For whole numbers a comma is merely skipped, so "1,5" is 15; for a float it is the decimal
    // point, so "1,000" is 1 and "1,000.5" has two points and fails. A fraction must be zero to
    // give a whole number: "3.0" is 3, "3.5" is 0. What does not fit an int becomes 0 and is not
    // cut to the limit.
    struct {
        const char* text;
        int whole;
        float number;
    } cases[] = {{"1,5", 15, 1.5f},        {"1,000", 1000, 1}, {"1,000.5", 0, 0}, {" 42 ", 42, 42},
                 {"(5)", -5, -5},          {"5-", -5, -5},     {"3.0", 3, 3},     {"3.5", 0, 3.5f},
                 {"1e3", 1000, 1000},      {"0x10", 0, 0},     {"", 0, 0},        {"many", 0, 0},
                 {"99999999999", 0, 1e11f}};
    for (auto& [text, whole, number] : cases) {
        EXPECT_EQ(ConfigValue(text).IntValue(), whole) << text;
        EXPECT_EQ(ConfigValue(text).FloatValue(), number) << text;
    }
    // Numbers this large must not pass through a double, which steps by 1024 there and would lose
    // the final 6. The lowest value fits only because the brackets make it negative; the same
    // digits without them are one too many and give 0.
    const std::pair<const char*, int64_t> large[] = {{"9223372036854775807", INT64_MAX},
                                                     {"9,223,372,036,854,775,806", INT64_MAX - 1},
                                                     {"(9223372036854775808)", INT64_MIN},
                                                     {"9223372036854775808", 0},
                                                     {"-\u00a4 12", -12}};
    for (auto& [text, number] : large) EXPECT_EQ(ConfigValue(text).LongValue(), number) << text;
}

TEST_F(RemoteConfigTest, ReadsNamesAndBytes) {
    using Status = RemoteConfigStatus;
    EXPECT_EQ(ConfigValue("Remotes").GetEnum<Status>(), Status::Remotes);
    // Names in a list are combined into one value, here that of Cached. A number stands for its
    // item, and names must match in upper and lower case.
    EXPECT_EQ(ConfigValue("Defaults, Remotes").GetEnum<Status>(), Status::Cached);
    EXPECT_EQ(ConfigValue("2").GetEnum<Status>(), Status::Remotes);
    EXPECT_EQ(ConfigValue("remotes").GetEnum<Status>(), std::nullopt);
    // Base64 with the blank skipped: A, P, 8 and Q are 0, 15, 60 and 16, whose 24 bits are the
    // bytes 0, 255 and 16. Three characters alone are not a full group of four and are refused
    // below.
    EXPECT_EQ(ConfigValue("AP8 Q").BytesValue(), (std::vector<uint8_t>{0, 255, 16}));
    EXPECT_EQ(Logged(), "");
    EXPECT_EQ(ConfigValue("AP8").BytesValue(), std::vector<uint8_t>());
    EXPECT_EQ(Logged(), "Velloran:E: \"AP8\" cannot be parsed to BytesArray, returning empty array\n");
}

}  // namespace
