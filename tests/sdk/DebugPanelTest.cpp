/*
 * Checks the debug panel from outside: which rows and pages a tab switches on, how controls
 * refresh, where the panel lies on the screen and how the widget opens it. The fixture finds
 * objects by their path in the scene and reads their switches, so the tests fetch
 * VLSDKDebug::Instance() before they use its helpers. Controls are created by tab and section name
 * and then looked up through the page's ContentSections. Step and Frame let the time pass that
 * refreshing, layout and input need.
 */
#include "sdk/debug/DebugWidget.h"
#include "sdk/debug/VLSDKDebug.h"
#include "sdk/debug/elements/DebugToggle.h"
#include "tests/engine/ui/UiTest.h"

using namespace VelloranSDK::Module::Debug;

namespace {

class DebugPanelTest : public UiTest {
protected:
    static std::string Below(const char* path) {  // the names of what is switched on there
        std::string names;
        for (SceneObject* child : World::FindObject(path)->Children())
            if (child->ActiveSelf()) names += (names.empty() ? "" : ", ") + child->Name;
        return names;
    }
    static std::string Rows() { return Below("DebugPanel(Clone)/Safe/Tabs"); }
    static bool IsShown(const char* tab) {
        Ref<TabContent> page = Page(tab);
        return page && page->Obj().ActiveSelf();
    }
    static Ref<TabContent> Page(std::string_view tab) {
        // Pages lie in the order of the tree.
        const char* tabs[] = {"Application", "Analytics", "Remote Config",    "Advertising", "Privacy Policy",
                              "Modules",     "IDs",       "Package Versions", "Debug",       "Performance"};
        // Modules gives 5 and Debug 8. The name must be one of the ten: any other gives 10, which
        // is no page.
        size_t index = size_t(std::find(std::begin(tabs), std::end(tabs), tab) - std::begin(tabs));
        return World::FindObject("DebugPanel(Clone)/Safe/Pages")
            ->Children()[index]
            ->GetComponent<TabContent>();
    }
};

TEST_F(DebugPanelTest, TabsOpenTheRowsAndThePageOnTheirWay) {
    VLSDKDebug& panel = VLSDKDebug::Instance();
    EXPECT_FALSE(panel.DebugObject()->ActiveSelf());
    EXPECT_EQ(Rows(), "BasePanel, ConfigurationPanel");
    // ActiveSelf is the object's own switch, so a page counts as shown although the panel around
    // it is still off.
    EXPECT_TRUE(IsShown("Modules"));

    // Settings is a tab with a row of its own, so opening it leads on to a page of that row, here
    // Debug.
    panel.OpenTab("Settings");
    EXPECT_EQ(Rows(), "BasePanel, SettingsPanel");
    EXPECT_TRUE(IsShown("Debug"));
    EXPECT_FALSE(IsShown("Modules"));

    panel.OpenTab("Weather");
    EXPECT_NE(Logged().find("No menu data for tab Weather"), std::string::npos);
    EXPECT_TRUE(IsShown("Debug"));
}

TEST_F(DebugPanelTest, ControlsKeepThemselvesUpToDate) {
    VLSDKDebug& panel = VLSDKDebug::Instance();
    panel.SetDebugActive(true);
    bool isOn = false;
    Action ask;
    auto always = [] { return true; };
    // Captured by reference, so that changing isOn later reaches the controls that were already
    // built with this check.
    auto check = [&] { return isOn; };
    panel.CreateToggle("Modules", "Things", "asked", true, always, check, nullptr);
    panel.CreateSlider("Modules", "Things", "by hand", {0, 10, 15}, check, nullptr, ask);
    panel.CreateButton("Modules", "Things", "never", always, nullptr, nullptr);
    EXPECT_NE(Logged().find("doesn't say whether it is active"), std::string::npos);

    SceneObject& things = Page("Modules")->ContentSections["Things"]->Container();
    // The slider is hidden while isOn is false, so the search has to include inactive objects.
    auto toggle = things.GetComponentInChildren<DebugToggle>(Inactive::Include);
    auto slider = things.GetComponentInChildren<DebugSlider>(Inactive::Include);
    EXPECT_EQ(slider->_slider->Amount, 10);
    EXPECT_TRUE(toggle->IsActive);  // until its state is read
    EXPECT_FALSE(slider->Obj().ActiveSelf());
    Step(0.6);
    EXPECT_FALSE(toggle->IsActive);
    isOn = true;
    Step(0.6);
    EXPECT_TRUE(toggle->IsActive);
    // The toggle has read its new state by itself, but the slider was created with ask and waits
    // until that is called. CreateSlider filled ask, which was empty before.
    EXPECT_FALSE(slider->Obj().ActiveSelf());
    ask();
    EXPECT_TRUE(slider->Obj().ActiveSelf());

    auto section = Page("Modules")->ContentSections["Things"];
    section->SetFolding(true);
    Step(0.1);
    auto heading = section->_foldButton->Obj().GetComponent<UiRect>();
    EXPECT_EQ(heading->Size().y, 92) << "it keeps its height; the rest is cut off";
}

TEST_F(DebugPanelTest, NothingOfItLiesUnderANotch) {
    Ui::SafeArea = {{90, 40}, {800, 520}};
    VLSDKDebug::Instance().SetDebugActive(true);
    Frame();
    // The four limits differ, so an edge that took another one's value would be noticed.
    Box safe = At<UiRect>("DebugPanel(Clone)/Safe").ScreenBox();
    EXPECT_NEAR(safe.Min.x, 90, 0.1);
    EXPECT_NEAR(safe.Min.y, 40, 0.1);
    EXPECT_NEAR(safe.Max.x, 800, 0.1);
    EXPECT_NEAR(safe.Max.y, 520, 0.1);
}

TEST_F(DebugPanelTest, ATapOnTheWidgetOpensThePanelAndADragMovesTheWidget) {
    Show("+ Screen\n  UiRect\n  Canvas\n  + Widget < sdk/debug/widget");
    Vec2 place = At<UiRect>("Screen/Widget").ScreenPosition();
    Input::FingerDown(0, place);
    Frame();
    for (int step = 1; step <= 5; ++step) {
        // Five moves of (20, 10) add up to (100, 50). Each gets its own frame, so the widget sees
        // a movement and not one jump.
        Input::FingerMove(0, place + Vec2{20, 10} * float(step));
        Frame();
    }
    Input::FingerUp(0, place + Vec2{100, 50});
    Frame();
    EXPECT_NEAR(Preferences::GetFloat(DebugWidget::PositionX), 100, 1);
    EXPECT_FALSE(VLSDKDebug::Instance().DebugObject()->ActiveSelf());
    // The tap goes to where the drag ended: it opens the panel only if the widget really lies
    // there now.
    Tap(place + Vec2{100, 50});
    EXPECT_TRUE(VLSDKDebug::Instance().DebugObject()->ActiveSelf());
}

}  // namespace
