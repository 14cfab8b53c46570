// A desktop's keys and mouse on the controls of a fight and of menus.
#include "engine/ui/controls/Button.h"
#include "engine/ui/input/CapturedMouse.h"
#include "engine/ui/input/KeyCaption.h"
#include "engine/ui/input/KeyFinger.h"
#include "engine/ui/input/KeySteps.h"
#include "engine/ui/text/Label.h"
#include "tests/engine/ui/UiTest.h"

namespace {

// Aim lies in the middle and reports each pointer event in plain words. Fire's reports carry its
// name, so both can be told apart in one line of what was heard. Zone and Row refer to objects by
// name, so renaming one here means changing both places.
const char* const kFight = R"(
+ Fight
  UiRect
  Canvas
  CapturedMouse Zone=Aim
  + Aim
    UiRect Size=[400 400]
    Image
    PointerHooks
      Down -> Witness.Hear(down)
      Drag -> Witness.HearValue($)
      Up -> Witness.Hear(up)
  + Fire
    UiRect Dock=BottomRight Size=[100 100]
    Image
    TouchProbe
    KeyFinger Keys=["Mouse Left"]
  + Slots
    UiRect Dock=Bottom Size=[300 100]
    KeySteps Row=[First Second Third]
    + First
      UiRect Dock=Left Size=[90 90]
      Image
      Button
        Click -> Witness.Hear(first)
    + Second
      UiRect Size=[90 90]
      Image
      Button
        Click -> Witness.Hear(second)
    + Third
      UiRect Dock=Right Size=[90 90]
      Image
      Button
        Click -> Witness.Hear(third)
)";

class KeyControlsTest : public UiTest {
protected:
    // Starts each test with the pointer in the bottom left corner, where none of the controls
    // lies.
    KeyControlsTest() { Input::Hover({0, 0}); }
    // The key goes down and up before a single frame runs, so a press shorter than a frame must
    // still count.
    void Press(const char* key) {
        Input::Key(key, true);
        Input::Key(key, false);
        Frame();
    }
};

TEST_F(KeyControlsTest, ACapturedMouseIsAFingerThatAimsAllTheTime) {
    Show(kFight);
    // The captured mouse puts its finger down on Aim by itself, without any button.
    Frame();
    EXPECT_EQ(Heard(), "down");
    Input::MoveMouse({20, 0});
    Frame();
    Input::MoveMouse({5, -3});
    Frame();
    // The button becomes a second finger on Fire while the first goes on aiming, so the drag of
    // 900 is heard between Fire's down and up.
    Input::Key("Mouse Left", true);
    Frame();
    Input::MoveMouse({900, 0});
    Frame();  // no edge of the screen stops it
    Input::Key("Mouse Left", false);
    Frame();
    EXPECT_EQ(Heard(), "(20 0) (5 -3) Fire.down (900 0) Fire.up Fire.click");
    EXPECT_EQ(Input::PointerPosition(), Middle("Fight/Fire")) << "the last finger that was put down";

    // With its zone gone the aiming finger is lifted, but the mouse stays captured.
    Object("Fight/Aim").SetActive(false);
    Frame();
    EXPECT_EQ(Heard(), "up");
    EXPECT_TRUE(Input::CapturesMouse) << "it comes back at once when the soldier may aim again";
}

TEST_F(KeyControlsTest, FireThatIsHeldTooEarlyBeginsAsSoonAsItMay) {
    Show(
        "+ Fire off\n  UiRect Size=[90 90]\n  Canvas\n  Image\n  TouchProbe\n  KeyFinger Keys=[Space] "
        "AlsoHeld=true");
    // The key goes down while Fire is still inactive. AlsoHeld lets the button take a key that is
    // already held once it appears; the second frame after that shows that it does so only once.
    Input::Key("Space", true);
    Frame();
    Object("Fire").SetActive(true);
    Frame();
    Frame();
    EXPECT_EQ(Heard(), "Fire.down");
    Input::Key("Space", false);
    Frame();
}

TEST_F(KeyControlsTest, ASignBehindTheFightLeavesTheMouseCaptured) {
    Show(kFight);
    // With Aim switched off below, the sign is the only picture in the middle of the screen. Only
    // its lower Order tells it from a menu that should free the mouse.
    Place("+ Sign\n  UiRect Size=[200 100]\n  Canvas Order=-5\n  Image");
    Object("Fight/Aim").SetActive(false);  // while the soldier runs
    Frame();
    Frame();
    EXPECT_TRUE(Input::CapturesMouse);
}

TEST_F(KeyControlsTest, AMenuInFrontSetsTheMouseFree) {
    Show(kFight);
    Frame();
    EXPECT_TRUE(Input::CapturesMouse);
    Place("+ Menu\n  UiRect\n  Canvas Order=5\n  + Box\n    UiRect Size=[200 100]\n    Image");
    Frame();
    Frame();
    EXPECT_FALSE(Input::CapturesMouse);
    // Freeing the mouse also lifts the finger from Aim, so the fight isn't left with a touch that
    // never ends.
    EXPECT_EQ(Heard(), "down up");
    World::Destroy(Object("Menu"));
    Frame();
    Frame();
    EXPECT_TRUE(Input::CapturesMouse);
    // Without any CapturedMouse in the scene nobody holds the mouse any longer.
    World::Destroy(Object("Fight"));
    Frame();
    Frame();
    EXPECT_FALSE(Input::CapturesMouse);
}

TEST_F(KeyControlsTest, ACaptionNamesTheKeyOfWhatThePlayerHolds) {
    Show(R"(
+ Reload
  UiRect Size=[100 100]
  KeyFinger Keys=[R "Pad Left Shoulder"]
  + Key
    UiRect
    KeyCaption Plate=Plate Text=Plate
    + Plate
      UiRect
      Label
)");
    // Runs a frame first, as the caption is brought up to date there. A hidden plate counts as an
    // empty caption, whatever text its label still has.
    auto caption = [this]() -> std::string {
        Frame();
        SceneObject& plate = Object("Reload/Key/Plate");
        return plate.Active() ? plate.GetComponent<Label>()->Text : "";
    };
    EXPECT_EQ(caption(), "") << "fingers need none";
    for (const char* key : {"AC Back", "VolumeUp", "VolumeDown"}) {
        Input::Key(key, true);
        EXPECT_EQ(caption(), "") << key << " is a phone's";
    }
    // Any key tells what the player holds, not just the one in the caption: W brings up the
    // keyboard's R, a pad's button the shoulder's LB, and a moved mouse the keyboard again.
    Input::Key("W", true);
    EXPECT_EQ(caption(), "R");
    Input::Key("Pad A", true);
    EXPECT_EQ(caption(), "LB");
    Input::MoveMouse({1, 0});
    EXPECT_EQ(caption(), "R");
    // Until now the caption took its keys from the KeyFinger above it; keys of its own replace
    // those.
    At<KeyCaption>("Reload/Key").Keys = {"Escape", "Pad Start"};
    Input::Key("Pad A", true);
    EXPECT_EQ(caption(), "Start") << "its own go first";
    Input::FingerDown(0, {5, 5});
    EXPECT_EQ(caption(), "");
}

TEST_F(KeyControlsTest, TheWheelStepsThroughButtonsThatCanBeUsed) {
    Show(kFight);
    Frame();
    // Takes away the "down" of the aiming finger, so that only the slots are heard below.
    Heard();
    // Counting starts at First, so the first step reaches Second. Both ends wrap round: down from
    // Third gives First, up from First gives Third.
    Press("Wheel Down");
    Press("Wheel Down");
    Press("Wheel Down");
    Press("Wheel Up");
    EXPECT_EQ(Heard(), "second third first third");
    At<Button>("Fight/Slots/Second").Interactable = false;
    // From Third upwards Second would be next, but it can't be used and is skipped.
    Press("Wheel Up");
    EXPECT_EQ(Heard(), "first");
}

// Play, Options and Quit stand in a column at the top, middle and bottom. Purse is in the top
// right corner and Shop at the right edge, level with Options. The tests that steer by direction
// depend on this layout.
const char* const kMenu = R"(
+ Menu
  UiRect
  Canvas
  + Play
    UiRect Dock=Top Size=[200 50]
    Image
    Button
      Click -> Witness.Hear(play)
  + Purse
    UiRect Dock=TopRight Size=[100 50]
    Image
    Button
      Click -> Witness.Hear(purse)
  + Options
    UiRect Size=[200 50]
    Image
    Button
      Click -> Witness.Hear(options)
  + Shop
    UiRect Dock=Right Size=[200 50]
    Image
    Button
      Click -> Witness.Hear(shop)
  + Quit
    UiRect Dock=Bottom Size=[200 50]
    Image
    Button
      Click -> Witness.Hear(quit)
  + Chosen
    UiRect
    ChosenFrame Frame=Chosen/Frame
    + Frame off
      UiRect
)";

class MenuPadTest : public KeyControlsTest {
protected:
    void SetUp() override {
        Show(kMenu);
        // The screen is 800 by 600 with y going up, and Play covers the top 50 pixels.
        PointAt({400, 590});  // Play
    }
    void PointAt(Vec2 place) {
        Input::Hover(place);
        Frame();
    }
    // Hides the base's Press and adds a second frame, so that the menu has settled before the next
    // press or check.
    void Press(const char* key) {
        KeyControlsTest::Press(key);
        Frame();
    }
};

TEST_F(MenuPadTest, ItGoesWhereSomethingLies) {
    // Above Play lies nothing, so it stays chosen; down is Options, right is Shop. A second right
    // finds nothing and stays. Down from Shop reaches Quit, though it isn't straight below.
    for (const char* way : {"Pad Up", "Pad Down", "Pad Right", "Pad Right", "Pad Down"}) {
        Press(way);
        Press("Pad A");
    }
    EXPECT_EQ(Heard(), "play options shop shop quit");
}

TEST_F(MenuPadTest, AFrameShowsWhatItHasChosen) {
    const SceneObject& frame = Object("Menu/Chosen/Frame");
    Press("Pad Down");
    EXPECT_TRUE(frame.Active());
    // A moved pointer takes over from the pad and hides the frame.
    PointAt({400, 590});
    EXPECT_FALSE(frame.Active());
    PointAt(Middle("Menu/Shop"));
    Press("Pad Right");  // nothing lies there, but the player sees what is chosen
    EXPECT_TRUE(frame.Active());
}

TEST_F(MenuPadTest, WithoutAChoiceTheFirstPressOnlyChooses) {
    // No button lies at this place, so nothing is chosen yet.
    PointAt({10, 10});
    Press("Pad A");
    EXPECT_EQ(Heard(), "");
    Press("Pad A");
    EXPECT_NE(Heard(), "");
}

TEST_F(MenuPadTest, TheUsualButtonNeedsNoChoice) {
    At<Button>("Menu/Options").IsDefault = true;
    PointAt({10, 10});
    Press("Pad A");
    EXPECT_EQ(Heard(), "options");
}

TEST_F(MenuPadTest, WhatLiesUnderAClosedPageIsNotChosen) {
    At<Button>("Menu/Options").IsDefault = true;
    PointAt({10, 10});
    // Close lies exactly over Shop, with the same Dock and Size, and the pad's A closes the page.
    // Shop must not be left chosen by that, so the next A goes to the default button.
    Place(R"(
+ Page
  UiRect
  Canvas Order=5
  + Close
    UiRect Dock=Right Size=[200 50]
    Image
    Button
      Click -> Page.SetActive(false)
    KeyFinger Keys=["Pad A"]
)");
    Frame();
    Press("Pad A");
    EXPECT_FALSE(Object("Page").Active());
    Press("Pad A");
    EXPECT_EQ(Heard(), "options");  // not the shop
}

TEST_F(MenuPadTest, AStickGoesOneStepForEachTilt) {
    // One tilt that deepens from half to full is a single step, from Play to Options. Only after
    // the stick was back at 0 does the next tilt go on to Quit.
    for (float tilt : {-0.5f, -1.f, 0.f}) {
        Input::Stick(0, {0, tilt});
        Frame();
    }
    Press("Pad A");
    EXPECT_EQ(Heard(), "options");
    Input::Stick(0, {0, -1});
    Frame();
    Press("Pad A");
    EXPECT_EQ(Heard(), "quit");
}

TEST_F(KeyControlsTest, AGamepadGoesThroughAListToItsEnd) {
    std::string rows;
    // Five rows of 50, set 60 apart, fill the content's height of 290, while the list shows only
    // 110, which is two rows. Before any scrolling the hidden R2 lies just where Back is, so the
    // pad must scroll on to it and not jump to Back.
    for (int i = 0; i < 5; ++i)
        rows += Format(
            "      + R{0}\n        UiRect Dock=Top Position=[0 {1}] Size=[200 50]\n        Image\n        "
            "Button\n"
            "          Click -> Witness.Hear(r{0})\n",
            i, -60 * i);
    Show(R"(
+ Shop
  UiRect
  Canvas
  + List
    UiRect Size=[200 110]
    Image
    Mask
    ScrollView Content=Shop/List/Rows
    + Rows
      UiRect Dock=Top Size=[200 290]
)" + rows +
         R"(
  + Back
    UiRect Position=[0 -90] Size=[200 50]
    Image
    Button
      Click -> Witness.Hear(back)
)");
    Frame();
    Input::Hover(Middle("Shop/List/Rows/R0"));
    // Four steps reach R4, the fifth leaves the list for Back, and the sixth finds nothing further
    // down.
    for (int i = 0; i < 6; ++i) {
        Press("Pad Down");
        Press("Pad A");
        Frame();
    }
    EXPECT_EQ(Heard(), "r1 r2 r3 r4 back back");
}

TEST_F(KeyControlsTest, WhatIsChosenComesBeforeWhatAKeyStandsFor) {
    Show(R"(
+ Consent
  UiRect
  Canvas
  + Policy
    UiRect Dock=Left Size=[200 50]
    Image
    Button
      Click -> Witness.Hear(policy)
  + Accept
    UiRect Dock=Right Size=[200 50]
    Image
    Button
      Click -> Witness.Hear(accept)
    KeyFinger Keys=["Pad A"]
)");
    Frame();
    // Nothing is chosen yet, so the press goes to Accept, whose KeyFinger names this key. Once Pad
    // Left has chosen Policy, the same key belongs to that.
    Press("Pad A");
    Frame();
    EXPECT_EQ(Heard(), "accept");
    Press("Pad Left");
    Press("Pad A");
    Frame();
    EXPECT_EQ(Heard(), "policy");
}

TEST_F(KeyControlsTest, AKeyLetsGoOfItsButtonThoughAPageHasOpened) {
    Show(R"(
+ Menu
  UiRect
  Canvas
  + Buy
    UiRect Size=[90 90]
    Image
    Button IsDefault=true
)");
    Frame();
    Input::Key("Return", true);
    Frames(2);
    EXPECT_TRUE(At<Button>("Menu/Buy").IsPressed());
    // The page covers Buy and claims the same key while it is still held down.
    Show(R"(
+ Page
  UiRect
  Canvas Order=1
  + Close
    UiRect Size=[300 300]
    Image
    Button
    KeyFinger Keys=[Return]
)");
    // The release must reach the button that got the press, or Buy would stay pressed under the
    // page.
    Input::Key("Return", false);
    Frames(2);
    EXPECT_FALSE(At<Button>("Menu/Buy").IsPressed());
}

TEST_F(KeyControlsTest, AShortPressClosesOnlyWhatLiesInFront) {
    Show(R"(
+ Menu
  BackKey NothingOpenEvent -> Witness.Hear(menu)
+ Shop
  UiRect
  Canvas
  + Close
    UiRect Size=[90 90]
    Image
    Button
      Click -> Witness.Hear(shop)
      Click -> Shop.SetActive(false)
    KeyFinger Keys=[Escape]
)");
    Frame();
    Press("Escape");
    // One more frame, in which a press that also got through to the menu would be heard.
    Frame();
    EXPECT_EQ(Heard(), "shop");
    // The shop is switched off now, so nothing is open and the same key reaches BackKey.
    Press("Escape");
    EXPECT_EQ(Heard(), "menu");
}

}  // namespace
