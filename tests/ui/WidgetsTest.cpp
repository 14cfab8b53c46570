// Small parts of screens: numbers that roll, answers, prizes, taps and banners.
#include "engine/storage/Preferences.h"
#include "game/core/events/GameEvents.h"
#include "game/ui/hud/kills/KillSeriesController.h"
#include "game/ui/hud/kills/Killfeed.h"
#include "game/ui/widgets/Greetings.h"
#include "game/ui/widgets/buttons/ClaimSlider.h"
#include "game/ui/widgets/buttons/TapDetector.h"
#include "game/ui/widgets/buttons/TouchRotators.h"
#include "game/ui/widgets/layout/LineConnectorView.h"
#include "game/ui/widgets/layout/RectTransforms.h"
#include "game/ui/widgets/motion/Pulses.h"
#include "game/ui/widgets/motion/ShineUILocator.h"
#include "game/ui/widgets/motion/ShoppingBasketAnim.h"
#include "game/ui/widgets/pictures/FilmCroppingView.h"
#include "game/ui/widgets/pictures/ImageAdaptors.h"
#include "game/ui/widgets/progress/Counters.h"
#include "game/ui/widgets/progress/SuccessfulActionView.h"
#include "tests/engine/ui/UiTest.h"

namespace {

class WidgetsTest : public UiTest {
protected:
    const std::string& Text(std::string_view path) { return At<Label>(path).Text; }
};

// A roll takes one second, so 300 is shown as about 150 after half of it.
TEST_F(WidgetsTest, ACounterRollsFromWhereItsLastGoalWas) {
    Place("+ Money\n  UiRect\n  Label\n  ValueCounterView View=this");
    auto& money = At<ValueCounterView>("Money");
    money.SetValue(300, true);
    Step(0.5);
    int shown = std::stoi(Text("Money"));
    EXPECT_GT(shown, 100);
    EXPECT_LT(shown, 200);
    // A new goal in the middle of a roll makes Value jump to the old goal, and the next roll
    // starts there, at 300 and not at the 150 that was shown.
    money.SetValue(500, true);
    EXPECT_EQ(money.Value, 300);
    Step(0.9);
    EXPECT_LT(std::stoi(Text("Money")), 500);
    Step(0.2);
    EXPECT_EQ(money.Value, 500);
    money.Obj().SetActive(false);
    // An inactive counter can't roll, so it has to write the new number at once.
    money.SetValue(7, true);
    EXPECT_EQ(Text("Money"), "7");
}

// The curve reaches 3 at half time, which would show three times the sum. The count is held at
// EndValue, both at this peak and after the end.
TEST_F(WidgetsTest, ACountNeverPassesItsEnd) {
    Place(R"(
        + Sum
          UiRect
          Label
          TextCounter TextView=this EndValue=1234567 CountingTime=1 FillCurve={Keys=[{Time=0} {Time=0.5 Value=3} {Time=1 Value=1}]}
    )");
    EXPECT_EQ(Text("Sum"), "0");
    At<TextCounter>("Sum").StartCounting();
    Step(0.5);
    EXPECT_EQ(Text("Sum"), "1 234 567");
    Step(1);
    EXPECT_EQ(Text("Sum"), "1 234 567");
}

TEST_F(WidgetsTest, SuccessIsShownOnceAndGoesByItself) {
    Place(R"(
        + Done off
          UiRect
          CanvasGroup
          SuccessfulActionView MarkView=Mark Frame=this _canvasGroup=this ShowOnEnable=false
            StartEvent -> Witness.Hear(start)
            EndEvent -> Witness.Hear(end)
          + Mark
            UiRect
            Image
    )");
    auto& view = At<SuccessfulActionView>("Done");
    // The object is off, so Show has to wake it. ShowOnEnable=false leaves the start to Show
    // alone, and "start" is heard once.
    view.Show();
    Step(1);
    EXPECT_EQ(Heard(), "start");
    EXPECT_EQ(At<CanvasGroup>("Done").Alpha, 1);
    EXPECT_EQ(At<Image>("Done/Mark").Fill, 1);
    EXPECT_TRUE(view.IsVisible());
    Step(3);
    EXPECT_EQ(Heard(), "end");
    EXPECT_FALSE(view.Obj().ActiveSelf());
    // Hiding what is hidden already must not raise EndEvent a second time.
    view.Hide();
    EXPECT_EQ(Heard(), "") << "it was hidden already";
}

TEST_F(WidgetsTest, ThePointerStopsOverAPrize) {
    Place(R"(
        + Track
          UiRect Size=[300 40]
          ClaimSlider SlideArea=this Pointer=Pointer PointerSpeedMin=1 PointerSpeedMax=1
            Segments=[{View=A Value=2} {View=B Value=5}]
          + Pointer
            UiRect Size=[20 40]
          + A
            UiRect Position=[50 0] Size=[100 40]
          + B
            UiRect Position=[250 0] Size=[100 40]
    )");
    auto& slider = At<ClaimSlider>("Track");
    Step(0.8);
    // The pointer is 20 wide and so travels 300 - 20 = 280. Value runs from 0 to 1 and the middle
    // is at 0.5, hence 0.8 - 0.5 = 0.3 of the way.
    EXPECT_NEAR(At<UiRect>("Track/Pointer").Position.x, 0.3f * 280, 6);
    EXPECT_EQ(slider.Select().Value, 5);
    // Select also stops the pointer; the player must see it rest on the prize that was given.
    float stopped = slider.Value;
    Step(0.5);
    EXPECT_EQ(slider.Value, stopped);
    // Half of the track is 150. A covers 0 to 100 and B 200 to 300, so neither is hit. Select
    // still answers, with A's 2, and logs the error.
    slider.Value = 0.5f;
    EXPECT_EQ(slider.Select().Value, 2);
    EXPECT_EQ(Logged(), "/Track:ClaimSlider: Select Segment Error\n") << "between two prizes";
}

// The stored index is that of the next greeting. 5 is the last one: it is shown as "Hallo", 0 is
// stored in its place, and two seconds later the list begins again with "Hello".
TEST_F(WidgetsTest, GreetingsGoOnWhereTheyEnded) {
    Preferences::SetInt("LastGreetingIndex", 5);
    Place("+ Hello\n  UiRect\n  Label\n  GreetingRotator textMesh=this");
    Step(0.1);
    EXPECT_EQ(Text("Hello"), "Hallo");
    EXPECT_EQ(Preferences::GetInt("LastGreetingIndex"), 0);
    Step(2);
    EXPECT_EQ(Text("Hello"), "Hello");
}

// Pauses of 10 frames keep a series together, and one of about 30 ends it. The event comes only
// then, once, with the number of taps, and the next tap counts from 1 again.
TEST_F(WidgetsTest, QuickTapsAreOneSeries) {
    Show(R"(
        + Corner
          UiRect
          Canvas
          Image
          TapDetector
    )");
    At<TapDetector>("Corner").TapEvent.Add(&witness, [](int taps) { Hear(std::to_string(taps)); });
    for (int i = 0; i < 3; ++i) Tap(Middle("Corner")), Frames(10);
    Frames(20);
    EXPECT_EQ(Heard(), "3");
    Tap(Middle("Corner"));
    Frames(30);
    EXPECT_EQ(Heard(), "1");
}

// 270 degrees for the whole width of 800 make 135 for 400 pixels. The model turns against the
// finger, and -135 reads as 225.
TEST_F(WidgetsTest, AModelNodsNoFurtherThanItMay) {
    Show(R"(
        + Face
          UiRect
          Canvas
          Image
          TouchObjectRotator Target=/Model CheckPointerOnUI=true AnglePerScreenWidth=270
        + Model
    )");
    SceneObject& model = Object("Model");
    Input::FingerDown(0, {100, 100});
    Frame();
    Input::FingerMove(0, {500, 100});
    Frame();
    EXPECT_NEAR(EulerAngles(model.Rotation()).y, 225, 0.1);  // half of the screen
    // 450 pixels down would be about 152 degrees, but the nod stops at 80.
    Input::FingerMove(0, {500, 550});
    Frame();
    EXPECT_NEAR(EulerAngles(model.Rotation()).x, 80, 0.1);
    Input::FingerUp(0, {500, 550});
    Frame();
    // Neither lifting the finger nor the frame after it may change the angle.
    Frame();
    EXPECT_NEAR(EulerAngles(model.Rotation()).x, 80, 0.1);
}

TEST_F(WidgetsTest, ATurnedModelGoesOnWhenTheFingerIsLifted) {
    Show("+ Face\n  UiRect\n  Canvas\n  Image\n  TouchObjectRotator2 Target=/Model\n+ Model");
    // Brings the angle from 0 to 360 into -180 to 180, so that a small turn backwards reads as
    // -13.5 and not as 346.5.
    auto turned = [&] { return std::remainder(EulerAngles(Object("Model").Rotation()).y, 360.f); };
    Input::FingerDown(0, {400, 300});
    Frame();
    for (float x : {420.f, 440.f}) Input::FingerMove(0, {x, 300}), Frame();
    EXPECT_NEAR(turned(), -13.5f, 0.1f);
    // Lifted right after a move, the finger leaves the model its speed, and it turns on well past
    // the 13.5 degrees of the drag.
    Input::FingerUp(0, {440, 300});
    Frames(30);
    EXPECT_LT(turned(), -60);

    Input::FingerDown(0, {400, 300});
    Frame();
    for (float x : {420.f, 440.f}) Input::FingerMove(0, {x, 300}), Frame();
    // The finger rests for ten frames before it is lifted, so no speed is left and the model stays
    // where it was let go.
    Frames(10);
    float held = turned();
    Input::FingerUp(0, {440, 300});
    Frames(30);
    EXPECT_EQ(turned(), held);
}

// A banner answers only to its own kind of kill, here the grenade. Its counter is hidden for a
// single kill and appears with the second one if that follows quickly enough.
TEST_F(WidgetsTest, KillsAtOnceAreCountedOnTheirBanner) {
    Place(R"(
        + Blast
          UiRect
          CanvasGroup
          KillfeedItem ItemView=this
          KillfeedItemView _canvasGroup=this CounterView=Count
          + Count
            UiRect
            Label
    )");
    auto& count = At<Label>("Blast/Count");
    // A headshot isn't this banner's business, so it stays invisible.
    GameEvents::ActorDead.Raise({.IsHeadshot = true});
    Step(0.1);
    EXPECT_EQ(At<CanvasGroup>("Blast").Alpha, 0);
    Step(1);
    GameEvents::ActorDead.Raise({.ByGrenade = true});
    EXPECT_FALSE(count.EnabledSelf());
    Step(0.15);
    GameEvents::ActorDead.Raise({.ByGrenade = true});
    EXPECT_EQ(count.Text, "X2");
    Step(0.3);
    EXPECT_EQ(At<CanvasGroup>("Blast").Alpha, 1);
    // This kill comes 0.3 seconds after the last, twice the gap that still counted. It starts a
    // new count of one, so the number is hidden again.
    GameEvents::ActorDead.Raise({.ByGrenade = true});
    EXPECT_FALSE(count.EnabledSelf()) << "too late to count with them";
    Step(2);
    EXPECT_EQ(At<CanvasGroup>("Blast").Alpha, 0);
}

// Kills 1.5 and 0.1 seconds apart belong to one series. The first alone is silent; from the second
// on the event gives the count and the game runs at half speed.
TEST_F(WidgetsTest, ASeriesOfKillsSlowsTheGameDown) {
    auto& series = Place<KillSeriesController>();
    series.SeriesEvent.Add(&witness, [](int kills) { Hear(std::to_string(kills)); });
    GameTime::RemovePauseRequest(GameTime::AddPauseRequest(std::make_shared<GameTimePauseRequest>()));
    series.OnKill();
    Step(1.5);
    EXPECT_EQ(Time::Scale, 1);
    series.OnKill();
    Step(0.1);
    EXPECT_EQ(Time::Scale, 0.5f);
    series.OnKill();
    EXPECT_EQ(Heard(), "2 3");
    // Five seconds end the series: the speed is back, and the next kill is a first one again,
    // without event or slowing.
    Step(5);
    EXPECT_EQ(Time::Scale, 1);
    series.OnKill();
    Step(0.1);
    EXPECT_EQ(Time::Scale, 1);
    EXPECT_EQ(Heard(), "");
}

TEST_F(WidgetsTest, ABarReachesFromItsPlaceToItsTarget) {
    Show(R"(
        + Screen
          UiRect
          Canvas
          + Note at 0 0 0
            UiRect Position=[-100 -50]
            LineConnectorView View=Bar
            + Bar
              UiRect Size=[10 4]
              Image
          + Far
            UiRect Position=[200 350]
    )");
    auto& line = At<LineConnectorView>("Screen/Note");
    // From -100, -50 to 200, 350 it is 300 across and 400 up, so the bar, 10 long at first, has to
    // become 500 long and turn.
    line.SetLinePoints(&Object("Screen/Far"));
    Frames(2);
    auto corners = At<UiRect>("Screen/Note/Bar").ScreenCorners();
    Vec2 from = Middle("Screen/Note"), to = Middle("Screen/Far");
    // The first two corners belong to one end of the bar and the last two to the other, so the
    // middle of each pair is where that end lies.
    EXPECT_LT(Length((corners[0] + corners[1]) * 0.5f - from), 0.1f);
    EXPECT_LT(Length((corners[2] + corners[3]) * 0.5f - to), 0.1f);
}

TEST_F(WidgetsTest, AnItemFallsAgainAndAgainAndAShineCrossesIt) {
    Show(R"(
        + Screen
          UiRect
          Canvas
          ShoppingBasketAnim Item=Item StartPos=Top EndPos=Basket FallTime=1
          + Top
            UiRect Position=[0 200]
          + Basket
            UiRect Position=[0 -200]
          + Item
            UiRect
            Image
            ShineUILocator ShineEffect=Light DelayStart=0.2 DelayBetweenShine=5
              ShineCurve={Keys=[{Time=0 Value=0 OutTangent=1} {Time=1 Value=1 InTangent=1}]}
            + Light
              UiRect
              Shine
    )");
    auto& item = At<UiRect>("Screen/Item");
    auto& light = At<Shine>("Screen/Item/Light");
    // A round ends in the frame in which the item is back at 200, because the times of the next
    // are counted from there. If it never came back, the inner loop wouldn't end.
    for (int round = 0; round < 2; ++round) {
        Step(0.4);
        EXPECT_EQ(item.Position, (Vec2{0, 200}));
        // The shine starts after 0.2 seconds and has run for another 0.2. In the second round this
        // holds only if the shine starts afresh with the item and doesn't sit out its pause of 5
        // seconds.
        EXPECT_NEAR(light.Location, 0.2f, 0.05f);
        Step(0.6);
        // The item rests at the top for about half a second and then falls for one, so after a
        // second in all it is halfway.
        EXPECT_NEAR(item.Position.y, 0, 20);
        Step(0.45);
        EXPECT_LT(item.Position.y, -160);
        while (item.Position.y != 200) Frame();
    }
}

TEST_F(WidgetsTest, APictureKeepsItsShapeAndAPulseItsColour) {
    Place(R"(
        + Picture
          UiRect
          RawImage
          KeepAspect
          ImageAdaptor View=this
        + Lamp
          UiRect
          Image Colour=#FF0000
          PulseImageColor Target=this Color2=#00FF00 LerpCurve={Keys=[{Time=0 OutTangent=1} {Time=1 Value=1 InTangent=1}]}
    )");
    auto& picture = At<ImageAdaptor>("Picture");
    auto& texture = Content::Make<Texture>("test/wide");
    texture.Width = 200;
    texture.Height = 100;
    picture.SetImage(&texture);
    // The ratio is height by width: 100 / 200.
    EXPECT_EQ(At<KeepAspect>("Picture").Ratio, 0.5f);
    // Without an image the view is switched off, but the ratio stays, as there is no size to take
    // a new one from.
    picture.SetImage(nullptr);
    EXPECT_FALSE(picture.View->EnabledSelf());
    EXPECT_EQ(At<KeepAspect>("Picture").Ratio, 0.5f);

    auto& lamp = At<Image>("Lamp");
    // The colour takes a second to reach green and another to come back to red.
    Step(1);
    EXPECT_GT(lamp.Colour.g, 0.9f);
    Step(1);
    EXPECT_GT(lamp.Colour.r, 0.9f);
}

TEST_F(WidgetsTest, ASignStaysOnTheScreenAndBarsComeAndGo) {
    Show(R"(
        + Screen
          UiRect
          Canvas
          + Sign
            UiRect Size=[100 50]
            RectTransformFollow Target=Far ClampPadding=[10 10]
          + Far
            UiRect Position=[5000 0]
          + Film off
            UiRect
            FilmCroppingView UpSide=Up DownSide=Up
            + Up
              UiRect Size=[10 0]
    )");
    Frames(2);
    Box sign = At<UiRect>("Screen/Sign").ScreenBox();
    // The target is far beyond the right edge, so the sign stops at the padding: 800 - 10 = 790.
    EXPECT_NEAR(sign.Max.x, 790, 0.1f);
    EXPECT_NEAR(sign.Centre().y, 300, 0.1f);
    // 1000 is more than the 780 that the padding leaves, so the limits on the left and right can't
    // both be kept.
    At<UiRect>("Screen/Sign").SetSize({1000, 50});
    Frames(2);
    EXPECT_NEAR(At<UiRect>("Screen/Sign").ScreenBox().Centre().x, 400, 0.1f) << "too wide: in the middle";

    auto& film = At<FilmCroppingView>("Screen/Film");
    // Show is called while the film is off, so its bars have their full height as soon as it is
    // switched on. Hide is seen and takes its time: half of 250 is left after half a second.
    film.Show();
    film.Obj().SetActive(true);
    EXPECT_EQ(At<UiRect>("Screen/Film/Up").Size().y, 250) << "at once, since nobody saw it before";
    film.Hide();
    Step(0.5);
    EXPECT_NEAR(At<UiRect>("Screen/Film/Up").Size().y, 125, 10);
}

}  // namespace
