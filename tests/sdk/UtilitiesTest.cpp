// Texts that outside services get and give: their form is stored, hashed and compared between runs.
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"
#include "platform/device/Device.h"
#include "platform/web/DeepLinks.h"
#include "sdk/core/deeplinks/DeepLinkService.h"
#include "sdk/core/localization/LocalizationManager.h"
#include "sdk/core/orvento/Orvento.h"
#include "sdk/core/utility/CSharpUtility.h"
#include "sdk/core/utility/JsonUtility.h"
#include "sdk/core/utility/RemoteConfigJsonHelper.h"
#include "sdk/core/utility/SaveUtility.h"
#include "sdk/core/utility/UserIdStorage.h"
#include "tests/Support.h"

namespace {

using namespace VelloranSDK::Module::Core;

class SdkUtilitiesTest : public GameTest {};

TEST_F(SdkUtilitiesTest, JsonKeepsOrderAndTheFormOfNumbers) {
    PropertyMap map{{"z", 0.1f},
                    {"a", 0.1},
                    {"whole", 3.0f},
                    {"large", int64_t(1) << 40},
                    {"tiny", 0.00001f},
                    {"huge", 1e20},
                    {"text", "caf\u00e9 \"/\\\n\x01 \U0001F600"},
                    {"list", PropertyValue::List{true, PropertyValue(), "x"}},
                    {"inner", PropertyMap{{"k", -1}}}};
    EXPECT_EQ(JsonUtility::Serialize(map),
              R"({"z":0.1,"a":0.1,"whole":3,"large":1099511627776,"tiny":1E-05,"huge":1E+20,)"
              R"("text":"caf\u00e9 \"/\\\n\u0001 \ud83d\ude00","list":[true,null,"x"],"inner":{"k":-1}})");
}

TEST_F(SdkUtilitiesTest, JsonReadsWhatFits) {
    auto read =
        JsonUtility::Deserialize(R"( {"a": 1, "b": [2.5, "caf\u00e9\ud83d\ude00", true, null], "c": {}} )");
    ASSERT_TRUE(read);
    auto& map = *read->As<PropertyMap>();
    EXPECT_EQ(*map.Find("a")->As<int>(), 1);
    auto& list = *map.Find("b")->As<PropertyValue::List>();
    EXPECT_EQ(*list[0].As<float>(), 2.5f);
    EXPECT_EQ(*list[1].As<std::string>(), "caf\u00e9\U0001F600");
    // Servers send times in milliseconds.
    EXPECT_EQ(*JsonUtility::Deserialize("1800000000000")->As<int64_t>(), 1'800'000'000'000);
    for (const char* bad :
         {"", "{", "[1,]", "{\"a\"}", "nul", "1 2", "99999999999999999999", "1.0E99", "\"\\x\"", "\"abc"})
        EXPECT_FALSE(JsonUtility::Deserialize(bad)) << bad;
    EXPECT_FALSE(JsonUtility::Deserialize(std::string(100000, '[')));
}

TEST_F(SdkUtilitiesTest, NumbersAndHashesAreTheSameInEveryRun) {
    EXPECT_EQ(StableHash(""), 371857150);
    EXPECT_EQ(StableHash("abc"), 1099313834);
    EXPECT_EQ(CSharpUtility::ToStringInvariant(90.4, 2), "90.40");
    EXPECT_EQ(CSharpUtility::ToStringInvariant(2.5, 0, true), "2");
    EXPECT_EQ(RemoteConfigJsonHelper::DeserializeListString(" [\"a\", \"b\"]")->size(), 2u);
    EXPECT_FALSE(RemoteConfigJsonHelper::DeserializeListString("{}"));
}

TEST_F(SdkUtilitiesTest, AnIdIsToldOnceWithoutItsBlanks) {
    UserIdStorage ids;
    ids.AppsFlyerIdChanged.Add(&witness, [](std::string id) { ::Hear("[" + id + "]"); });
    ids.SetAppsFlyerId("  x1 \n");
    ids.SetAppsFlyerId("x1");
    ids.SetAppsFlyerId("   ");
    EXPECT_EQ(Heard(), "[x1] []");
}

TEST_F(SdkUtilitiesTest, LinksFromOutsideAreTakenWhateverTheyHold) {
    const std::pair<const char*, const char*> cases[] = {
        {"game://Shop/weapons?b=x%20y&a=1&c=TRUE",
         R"({"a":1,"b":"x y","c":true,"host":"shop","link":"game://Shop/weapons?b=x%20y&a=1&c=TRUE","path":"/weapons","scheme":"game"})"},
        {"no address", R"({"link":"no address"})"},
        {"game:shop?a=1", R"({"a":1,"host":"","link":"game:shop?a=1","path":"shop","scheme":"game"})"},
        {"game://h?a&b=1=2&=3&c=%zz&d=1.5",
         R"({"a":"","b":"1=2","c":"%zz","d":1.5,"host":"h",)"
         R"("link":"game://h?a&b=1=2&=3&c=%zz&d=1.5","path":"/","scheme":"game"})"},
    };
    for (auto& [link, data] : cases) {
        PlatformDeepLinkData record(DeepLinkType::Startup);
        record.SetUrl(link);
        EXPECT_TRUE(record.IsActivated());
        EXPECT_EQ(JsonUtility::Serialize(record.Data()), data);
    }
}

TEST_F(SdkUtilitiesTest, TheOpeningLinkAndLaterOnesAreKeptApart) {
    platform::DeepLinks::Open("game://first");
    PlatformDeepLinkService service;
    service.Initialise();
    service.DeepLinkDataActivated.Add(&witness, [](PlatformDeepLinkData* data) { ::Hear(data->Host); });
    Frame();
    platform::DeepLinks::Open("game://second");
    EXPECT_EQ(Heard(), "second");
    EXPECT_EQ(service.StartupDeepLinkData().Host, "first");
    EXPECT_EQ(service.LastForegroundDeepLinkData().Host, "second");
    EXPECT_FALSE(service.GetDeepLinkData(DeepLinkType::Install));
    EXPECT_NE(Logged().find("Unknown deep link type: Install"), std::string::npos);
}

TEST_F(SdkUtilitiesTest, TextsFallBackToEnglish) {
    LocalizationManager texts;
    texts.SetLanguage(SystemLanguage::English);
    auto model = LocalizationJsonParser::Parse(
        R"({"Languages":["en","de","pt-BR"],"Entries":[{"Key":"yes","Texts":["Yes","Ja","Sim","more"]},{"Key":"no","Texts":["No"]}]})");
    ASSERT_TRUE(model);
    texts.AddTranslations(*model);
    texts.AddTranslation("yes", SystemLanguage::German, "Doch");
    EXPECT_EQ(texts.Translate("yes", SystemLanguage::German), "Ja");
    EXPECT_EQ(Logged(), "");
    EXPECT_EQ(texts.Translate("no", SystemLanguage::German), "No");
    EXPECT_EQ(texts.Translate("maybe"), "");
    EXPECT_EQ(
        Logged(),
        "Velloran:W: Text with key:no in not presented in German\nVelloran:E: Key maybe is not presented.\n");
}

TEST_F(SdkUtilitiesTest, TextsBeginInTheLanguageOfTheMachine) {
    auto model = LocalizationJsonParser::Parse(
        R"({"Languages":["en","de","in","zh_HANS"],"Entries":[{"Key":"yes","Texts":["Yes","Ja","Ya","shi"]}]})");
    for (auto [machine, text] :
         {std::pair("en", "Yes"), {"de", "Ja"}, {"id", "Ya"}, {"zh", "shi"}, {"xx", "Yes"}}) {
        platform::Device::Get().Language = machine;
        LocalizationManager texts;
        texts.AddTranslations(*model);
        EXPECT_EQ(texts.Translate("yes"), text) << machine;
    }
    Logged();
}

TEST_F(SdkUtilitiesTest, TheAnalyticsLibraryIsCalledInOrderAndNeverShownTheKey) {
    OrventoSDK::Orvento orvento;
    orvento.SetPrivacyRestrictionCoppa(false);
    orvento.Init("secret");
    orvento.SendEvent("start", PropertyMap{{"level", 3}});
    std::string all;
    for (const std::string& line : platform::ServiceRecord::Take()) all += line + "\n";
    EXPECT_EQ(all,
              "orvento setLibraryName $default_instance orvento-native\n"
              "orvento disableCoppaControl $default_instance\n"
              "orvento init $default_instance with key\n"
              "orvento enableForegroundTracking $default_instance\n"
              "orvento logEvent $default_instance start {\"level\":3}\n");
}

TEST_F(SdkUtilitiesTest, ScriptedAnswersComeInTheirOrder) {
    platform::ServiceScript::Load("ads.show skip  # the first one\nads.show fail\nads.load * never");
    std::string all;
    for (int i = 0; i < 3; ++i)
        all += platform::ServiceScript::Answer("ads.show", "watch") + " " +
               platform::ServiceScript::Answer("ads.load", "ok") + "; ";
    EXPECT_EQ(all, "skip never; fail never; watch never; ");
}

TEST_F(SdkUtilitiesTest, AScriptThatNobodyUnderstandsIsNoted) {
    platform::ServiceScript::Load("ads.shw skip\nstore.deliver\nstore.deliver * late\nappsflyer.id me");
    EXPECT_EQ(Logged(),
              "services script, line 1: nobody asks ads.shw; did you mean ads.show?\n"
              "services script, line 2: store.deliver has one of these answers: ok lost twice\n"
              "services script, line 3: store.deliver has one of these answers: ok lost twice\n");
    EXPECT_EQ(platform::ServiceScript::Answer("appsflyer.id", ""), "me");
}

}  // namespace
