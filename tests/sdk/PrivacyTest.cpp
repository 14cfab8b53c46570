// Before the first start the player accepts the terms and, where the law wants it, answers the consent form.
#include "engine/ui/Ui.h"
#include "platform/Service.h"
#include "platform/consent/ConsentPage.h"
#include "platform/consent/IConsentPlatform.h"
#include "platform/web/WebPage.h"
#include "sdk/privacy/PrivacyPolicyController.h"
#include "tests/sdk/StartedSdk.h"

namespace {

using platform::ConsentPage;
using VelloranSDK::Module::PrivacyPolicy::PrivacyPolicyController;

// Runs the start of the SDK with a player present and looks at which page is open, what has been
// saved and what the services were told.
class PrivacyTest : public StartedSdkTest {
protected:
    // Has to stand before Start. Two tests set it again after EndRun, for their second run.
    PrivacyTest() { platform::Device::Get().IsAttended = true; }
    static std::string Description() {
        auto& window = *Page<PrivacyPolicyController>();
        // The window holds both layouts and one is switched on, so the text is taken from the one
        // the player sees. The page must be open: the pointer is not checked.
        bool isWide = window.LandscapeWindow->Obj().Active();
        return (isWide ? window.LandscapeWindow : window.PortraitWindow)->DescriptionText->Text;
    }
    static std::string Stored() {
        // The two digits are the accepted terms and the acceptance under the consent law, then
        // comes the number of the next form, 1 if none is saved. "10 form 1" means terms accepted
        // where no form was required.
        return Format("{0}{1} form {2}", Preferences::GetInt("VelloranGDPR"),
                      Preferences::GetInt("VelloranTcfGDPR"), Preferences::GetInt("Velloran.Cmp.FormNum", 1));
    }
};

TEST_F(PrivacyTest, WhereConsentIsRequiredBothHoldTheStartUntilTheyAreAnswered) {
    LetAllEventsPass();
    Answers("consent.status * Required");
    // Twenty seconds are longer than the ten or so after which a silent service is given up, so
    // this shows that a player's answer has no such limit.
    Start(20);
    ASSERT_TRUE(Page<PrivacyPolicyController>());
    EXPECT_FALSE(Velloran::IsInitialized());
    EXPECT_FALSE(Page<ConsentPage>());
    EXPECT_NE(Description().find("select your privacy choices"), std::string::npos);

    Page<PrivacyPolicyController>()->AcceptPrivatePolicy();
    Step(20);
    // Accepting the window saves both digits at once; the form's number moves on only when the
    // form itself is answered.
    EXPECT_EQ(Stored(), "11 form 1");
    EXPECT_FALSE(Page<PrivacyPolicyController>());
    ASSERT_TRUE(Page<ConsentPage>());
    EXPECT_FALSE(Velloran::IsInitialized());
    EXPECT_EQ(Told("orvento logEvent"), "");  // no service hears anything before

    Page<ConsentPage>()->Answer(true);
    Until([] { return Velloran::IsInitialized(); });
    EXPECT_TRUE(Velloran::IsInitialized());
    EXPECT_EQ(Stored(), "11 form 2");
    // The event carries the number of the form just answered, 1, while the saved one is already 2.
    // The comma in the search keeps a 10 from matching.
    EXPECT_NE(Told("orvento logEvent $default_instance cmp_choice").find("\"num\":1,"), std::string::npos);

    // What was saved outlives the run, so the second start needs neither window nor form although
    // consent is still required.
    EndRun();
    platform::Device::Get().IsAttended = true;
    Answers("consent.status * Required");
    Start();
    EXPECT_TRUE(Velloran::IsInitialized());
    EXPECT_EQ(Told("consent show"), "");
}

TEST_F(PrivacyTest, ElsewhereTheWindowComesOnceAndTheFormWhenTheLawChanges) {
    Start();
    EXPECT_EQ(Description().find("privacy choices"), std::string::npos);
    Page<PrivacyPolicyController>()->AcceptPrivatePolicy();
    Until([] { return Velloran::IsInitialized(); });
    EXPECT_EQ(Stored(), "10 form 1");

    EndRun();
    platform::Device::Get().IsAttended = true;
    // The first digit alone no longer suffices where consent is required: the window returns, with
    // a text that gives the reason.
    Answers("consent.status * Required");
    Start();
    EXPECT_TRUE(Description().starts_with("To be consistent with data protection laws"));
}

TEST_F(PrivacyTest, WithoutAWindowNothingGoesOnThatNobodyAgreedTo) {
    Content::SetFile("sdk/PrivacyPolicySettings.asset", "PrivacyPolicySettings");
    Start(30);
    EXPECT_FALSE(Velloran::IsInitialized());
    EXPECT_EQ(Told("orvento logEvent"), "");
    // Comparing the whole log also shows that the message comes once, however long the start goes
    // on waiting.
    EXPECT_EQ(Logged(), "Velloran:E: there is no privacy window: the start waits for an acceptance\n");
}

TEST_F(PrivacyTest, ATurnedScreenHasItsOwnLayoutAndEachButtonActsOnce) {
    // Lays the interface out with each drawing, so that the sizes read below belong to the current
    // screen and not to the one before the turn.
    World::Drawing().Add(&witness, [] { Ui::ForceLayout(); });
    Ui::SetScreen({411, 800});
    Start(1);
    auto& window = *Page<PrivacyPolicyController>();
    EXPECT_TRUE(window.PortraitWindow->Obj().Active());
    // Three turns, ending in landscape. The single line expected below would not fit a button that
    // acted several times after them.
    for (Vec2 screen : {Vec2{800, 411}, Vec2{411, 800}, Vec2{800, 411}}) {
        Ui::SetScreen(screen);
        Step(0.1);
    }
    EXPECT_TRUE(window.LandscapeWindow->Obj().Active() && !window.PortraitWindow->Obj().Active());
    EXPECT_EQ(window.LandscapeWindow->PopupRect->Size().x, 688);
    window.LandscapeWindow->PrivacyLinkButton->Click.Invoke();
    EXPECT_EQ(Told("webview"), "webview open https://ninewells.example/privacy\n");
    // The page is already open when the safe area changes, so its bar has to follow and not just
    // read the area once.
    Ui::SafeArea.Min.x = 90;  // room for a phone's camera
    Step(0.1);
    EXPECT_GT(At<UiRect>("WebPage(Clone)/Frame/Bar/Safe/Close").ScreenBox().Min.x, 90);
}

TEST_F(PrivacyTest, ALinkOpensOnePageAboveTheWindow) {
    Content::SetFile("sdk/VelloranSDKSettings.asset", "Settings AppIconTexture=ui/disc");
    Start(1);
    auto& window = *Page<PrivacyPolicyController>();
    EXPECT_EQ(window.LandscapeWindow->IconSource->Sprite, Content::Find<Sprite>("ui/disc"));
    window.OpenPrivatePolicyLink();
    // Ignored, because the first page is still open; the same call works below once that page is
    // closed and a frame has passed.
    window.OnOpenTermsOfUseButton();
    EXPECT_EQ(Told("webview"), "webview open https://ninewells.example/privacy\n");
    Page<platform::WebPage>()->Close();
    Frame();
    window.OnOpenTermsOfUseButton();
    // Told takes what it returns out of the record, so the earlier privacy line does not appear
    // again.
    EXPECT_EQ(Told("webview open"), "webview open https://ninewells.example/terms\n");
}

// The player may take any time to answer, but never has to wait for a service.
TEST_F(PrivacyTest, ASilentServiceHoldsTheStartNoLongerThanItsLimit) {
    // Both acceptances are saved, so no window holds the start and the time measured is that of
    // the services. They outlive EndRun and serve each case.
    Preferences::SetInt("VelloranGDPR", 1);
    Preferences::SetInt("VelloranTcfGDPR", 1);
    struct {
        const char* script;
        double least, most;
    } cases[] = {{"consent.status never", 10, 11},
                 {"consent.status Required\nconsent.form never", 10, 11},
                 {"remote.fetch never", 0, 1},
                 {"ads.start never", 10, 11},
                 {"firebase.dependencies never", 10, 11},
                 {"ads.start never\nfirebase.dependencies never", 11, 12},
                 {"consent.status never\nads.start never\nfirebase.dependencies never", 12, 13}};
    for (auto& [script, least, most] : cases) {
        Answers(script);
        double start = Time::Real;
        Start(60);
        EXPECT_TRUE(Velloran::IsInitialized()) << script;
        EXPECT_GE(Time::Real - start, least) << script;
        EXPECT_LE(Time::Real - start, most) << script;
        EndRun();
    }
}

TEST_F(PrivacyTest, WhatASilentOrFailingServiceWasAskedCanBeAskedAgain) {
    Preferences::SetInt("VelloranGDPR", 1);
    // Answers for the same question are used in turn. The start gets the silence, the first
    // ShowUpdateConsentForm gets Required and then a form that fails, and the second one gets its
    // form.
    Answers("consent.status never\nconsent.status Required\nconsent.form fail");
    Start(15);
    ASSERT_TRUE(Velloran::IsInitialized());
    for (bool comes : {false, true}) {
        VelloranSDK::Module::PrivacyPolicy::VelloranPrivacyPolicy::ShowUpdateConsentForm();
        Step(0.5);
        EXPECT_EQ(bool(Page<ConsentPage>()), comes);
    }
}

TEST_F(PrivacyTest, AnAnswerComesThoughItsServiceWasExchanged) {
    using Consent = platform::Service<platform::IConsentPlatform>;
    Consent::Get().Update(false, [](auto error) { Hear(error ? "failed" : "answered"); });
    // The question is still open when its service is replaced, so the callback must not depend on
    // the old one staying in place.
    Consent::Use(platform::IConsentPlatform::MakeLocal());
    Step(0.1);
    EXPECT_EQ(Heard(), "answered");
}

}  // namespace
