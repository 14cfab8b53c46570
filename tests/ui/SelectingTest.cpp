// Selecting one of several things in the world, or one of a row that is dragged.
#include "game/core/components/CanvasGroupFader.h"
#include "game/ui/selection/ScrollSelector.h"
#include "game/ui/selection/SelectableCollider.h"
#include "game/ui/widgets/motion/SimpleUIAnimator.h"
#include "tests/engine/ui/UiTest.h"

namespace {

class SelectingTest : public UiTest {};

// One selection runs in a fixed order: the controller's DeselectEvent for each of the three
// things, then the thing's own SelectEvent, then the controller's. That gives "- - - A selected".
TEST_F(SelectingTest, AllAreDeselectedBeforeOneIsSelected) {
    Place(R"(
        + Things
          SelectableObjectsController AutoFindOnAwake=true
            SelectEvent -> /Witness.Hear(selected)
            DeselectEvent -> /Witness.Hear(-)
          + A
            SelectableObject Activated=[A/Mark] SelectEvent -> /Witness.Hear(A)
            + Mark off
          + B
            SelectableObject SelectEvent -> /Witness.Hear(B)
          + C
            SelectableObject CanSelect=false SelectEvent -> /Witness.Hear(C)
    )");
    auto& things = At<SelectableObjectsController>("Things");
    auto& a = At<SelectableObject>("Things/A");
    a.Select();
    // Heard gives back what was heard since the last call and empties it, so each check sees only
    // its own step.
    EXPECT_EQ(Heard(), "");  // nothing can be selected yet
    things.EnableSelection(true);
    a.Select();
    EXPECT_EQ(Heard(), "- - - A selected");
    EXPECT_TRUE(Object("Things/A/Mark").Active());
    // Selecting the thing that is selected already isn't skipped: the whole round runs once more.
    a.Select();
    EXPECT_EQ(Heard(), "- - - A selected");
    // C refuses before anything is deselected. Not a single dash is heard.
    At<SelectableObject>("Things/C").Select();
    EXPECT_EQ(Heard(), "");
    At<SelectableObject>("Things/B").Select();
    EXPECT_EQ(Heard(), "- - - B selected");
    EXPECT_FALSE(Object("Things/A/Mark").Active());
    // Switching selection off deselects all three things, also those that weren't selected.
    things.EnableSelection(false);
    EXPECT_EQ(Heard(), "- - -");
    EXPECT_FALSE(At<SelectableObject>("Things/B").IsSelected());
}

// One finger, four ways. A click needs a short touch that stays on its place, a long press a
// finger that rests there. Leaving the thing makes it a drag, and coming back doesn't turn it into
// a click again. A move of 40 pixels on the thing spoils both click and long press without being
// heard as a drag.
TEST_F(SelectingTest, AFingerClicksOrHoldsAThingOfTheWorld) {
    Show(R"(
        + Eye
          Camera
          ColliderPointers
        + Thing at 0 0 10
          BoxCollider Size=[4 4 1]
          SelectableCollider
            ClickEvent -> /Witness.Hear(click)
            LongPressEvent -> /Witness.Hear(long)
            DragEvent -> /Witness.Hear(drag)
            UpEvent -> /Witness.Hear(up)
    )");
    struct {
        const char* name;
        std::vector<Vec2> way;  // one point every half second
        const char* heard;
    } cases[] = {{"a tap", {{400, 300}}, "up click"},
                 {"held", {{400, 300}, {400, 300}, {400, 300}, {400, 300}, {400, 300}}, "long up"},
                 {"off it and back", {{400, 300}, {10, 10}, {400, 300}}, "drag up"},
                 {"moved while held", {{400, 300}, {440, 300}, {440, 300}, {440, 300}, {440, 300}}, "up"}};
    for (auto& [name, way, heard] : cases) {
        // Empties the witness, so that a failed case can't spoil the next.
        Heard();
        Input::FingerDown(0, way[0]);
        Frame();
        for (Vec2 at : way) {
            // A repeated point sends no move, so the finger of "held" truly rests: one frame and
            // then 5 x 29 more pass before it is lifted.
            if (at != Input::PointerPosition()) Input::FingerMove(0, at);
            Frames(29);
        }
        Input::FingerUp(0, way.back());
        Frame();
        EXPECT_EQ(Heard(), heard) << name;
    }
}

// A row of three items 300 apart, since the spacing of 200 has the item's width of 100 added to
// it. The row therefore rests at 0, -300 or -600, where the selector's Value is 0, 0.5 or 1.
class RowTest : public UiTest {
protected:
    RowTest() {
        Content::SetFile("item.prefab", "+ Item\n  UiRect Size=[100 50]\n  Image\n  ScrollSelectorItem");
        Show(R"(
            + Screen
              UiRect
              Canvas
              + Selector
                UiRect Size=[700 60]
                Image
                ScrollSelector ContentRoot=Row LeftItemTarget=Left RightItemTarget=Right
                + Left
                  UiRect Position=[-300 0]
                + Right
                  UiRect Position=[300 0]
                + Row
                  UiRect Size=[0 0]
                  ScrollSelectorContentLayout UseCustomSpacing=true CustomSpacing=200 AddItemsWidth=true
                  + A < item
                  + B < item
                  + C < item)");
        Frames(3);
        // Added only after the row has settled, so what is selected at the start isn't heard by
        // the tests.
        Row().SelectItemIndexEvent.Add(&Row(), [](int index) { Hear(std::to_string(index)); });
    }
    // Moves the finger in ten equal steps with a frame after each, so that the selector sees a
    // drag and not a jump. By -340 it goes 34 pixels a frame and is lifted at x = 60.
    void Drag(float by) {
        Input::FingerDown(0, {400, 300});
        Frame();
        for (int i = 0; i < 10; ++i) Input::FingerMove(0, {400 + by * float(i + 1) / 10, 300}), Frame();
        Input::FingerUp(0, {400 + by, 300});
        Frame();
    }
    ScrollSelector& Row() { return At<ScrollSelector>("Screen/Selector"); }
};

// 340 lies nearer to 300 than to 600, so the second item wins. It is selected as soon as the
// finger is lifted, and the row glides there afterwards. The selected item grows to twice its
// size, while the one left behind is back at 1.
TEST_F(RowTest, ADraggedRowGlidesToTheNearestItemWhichIsSelected) {
    Drag(-340);
    EXPECT_EQ(Heard(), "1");
    Frames(60);
    EXPECT_NEAR(At<UiRect>("Screen/Selector/Row").Position.x, -300, 0.5);
    EXPECT_FLOAT_EQ(Row().Value, 0.5);
    EXPECT_NEAR(Object("Screen/Selector/Row/B").LocalScale().x, 2, 0.01);
    EXPECT_NEAR(Object("Screen/Selector/Row/A").LocalScale().x, 1, 0.01);
}
TEST_F(RowTest, ARowThatIsClosedUnderTheFingerGlidesAgain) {
    Input::FingerDown(0, {400, 300});
    Frame();
    for (float x : {380.f, 340.f}) Input::FingerMove(0, {x, 300}), Frame();
    // The finger is lifted while the row is off, so the row may not hear of it. A drag that lived
    // on after the closing would hold the row back from gliding to the third item at -600.
    Row().Obj().SetActive(false);
    Input::FingerUp(0, {340, 300});
    Frame();
    Row().Obj().SetActive(true);
    Row().SelectItem(2);
    Frames(60);
    EXPECT_NEAR(At<UiRect>("Screen/Selector/Row").Position.x, -600, 0.5);
}
// The drag ends nearest to the second item, which is inactive. Neither the drag nor a direct
// Select may choose it, and the first one stays selected.
TEST_F(RowTest, AnInactiveItemIsPassedOver) {
    Row().Items[1]->Active = false;
    Drag(-340);
    Row().Items[1]->Select();
    EXPECT_EQ(Heard(), "");
    EXPECT_EQ(Row().SelectedItem, Row().Items[0]);
}
TEST_F(RowTest, ItsItemsKeepHalfTheScreenApart) {
    // The fixture's row has to go first, since this one uses the same paths.
    World::Clear(false);
    Show(R"(
        + Screen
          UiRect
          Canvas
          + Selector
            UiRect
            ScrollSelector ContentRoot=Row
            + Row
              UiRect
              ScrollSelectorContentLayout
              + A < item
              + B < item)");
    // Without a spacing of its own the layout takes half the width of the screen: 800 / 2 = 400.
    EXPECT_EQ(At<UiRect>("Screen/Selector/Row/B").Position.x, 400);
}
// Frame(0) lets no time pass, so Value and scale must be right without any gliding.
TEST_F(RowTest, ASelectionByForceNeedsNoTime) {
    Row().SelectItemForce(2);
    Frame(0);
    EXPECT_FLOAT_EQ(Row().Value, 1);
    EXPECT_FLOAT_EQ(Object("Screen/Selector/Row/C").LocalScale().x, 2);
    // The last item is selected, so SelectNext has nowhere to go and is silent. A row that went
    // round would have been heard as 0.
    Row().SelectNext();
    Row().SelectPrevious();
    EXPECT_EQ(Heard(), "2 1");
}

// Times for an animation of 0.5 seconds: the delay of 0.2 ends between the two first steps, and
// after 0.45 seconds 0.25 of it have run, which is half. Hiding from there takes another 0.25, so
// 0.32 is enough. The interrupted showing never raises its "shown".
TEST_F(SelectingTest, APartThatIsHiddenHalfwayNeedsOnlyTheRestOfTheTime) {
    Place(R"(
        + Card
          UiRect
          CanvasGroup
          SimpleUIAnimator _Target=this AnimTime=0.5 Pos=true pos_end=[100 0]
            OnEndShow -> /Witness.Hear(shown)
            OnEndHide -> /Witness.Hear(hidden)
    )");
    Time::Scale = 0;  // it doesn't mind a pause
    auto& card = At<SimpleUIAnimator>("Card");
    card.Show(0.2f);
    // A second Show without a delay must not cut short the delay of the first: the card hasn't
    // moved after 0.15 seconds.
    card.Show();
    Step(0.15);
    EXPECT_EQ(At<UiRect>("Card").Position.x, 0);
    Step(0.3);
    EXPECT_NEAR(At<CanvasGroup>("Card").Alpha, 0.5f, 0.1f);
    card.Hide();
    Step(0.32);
    EXPECT_EQ(Heard(), "hidden");
    EXPECT_FALSE(Object("Card").ActiveSelf());
    card.Show();
    Step(0.6);
    EXPECT_EQ(Heard(), "shown");
    EXPECT_EQ(At<UiRect>("Card").Position.x, 100);
}

// No animation can run on a closed page, so a call made meanwhile has to lead straight to its end
// state, and that state has to last when the page opens.
TEST_F(SelectingTest, APartThatIsShownOnAClosedPageIsThereOnceItOpens) {
    SceneObject& page = Place(R"(
        + Page
          + Card
            UiRect
            SimpleUIAnimator _Target=this
          + Sign
            CanvasGroup
            CanvasGroupFader Target=this InitShowedState=false InteractiveControl=true
    )");
    page.SetActive(false);
    // The page is off, so its parts are found only if inactive ones are included.
    auto& sign = *page.GetComponentInChildren<CanvasGroupFader>(Inactive::Include);
    sign.Show();
    EXPECT_EQ(sign.Target->Alpha, 1);
    auto& card = *page.GetComponentInChildren<SimpleUIAnimator>(Inactive::Include);
    card.Show();
    page.SetActive(true);
    EXPECT_TRUE(card.IsShowed());
    EXPECT_EQ(card.AnimValue, 1);
    page.SetActive(false);
    card.Hide();
    page.SetActive(true);
    EXPECT_TRUE(card.IsHidden());
    EXPECT_FALSE(card.Obj().Active());
    card.Show();
    Step(0.5);  // halfway
    // Closing the page in the middle of an animation finishes it. The card must not come back half
    // shown.
    page.SetActive(false);
    page.SetActive(true);
    EXPECT_TRUE(card.IsShowed());
    sign.Show();
    page.SetActive(false);
    EXPECT_TRUE(sign.Target->Interactable);
    sign.Hide();
    // Opening the page several times must not undo the Hide that was called while it was closed.
    for (bool isOpen : {true, false, true}) page.SetActive(isOpen);
    EXPECT_EQ(sign.Target->Alpha, 0);
}

TEST_F(SelectingTest, APartThatWasOffSinceTheStartFadesInToo) {
    auto& hint =
        *Place("+ Hint off\n  CanvasGroup\n  CanvasGroupFader Target=this").GetComponent<CanvasGroupFader>();
    // An object that is off in its prefab hasn't run yet when Show is called. A value strictly
    // between 0 and 1 shows that it really fades in and doesn't just appear.
    hint.Show();
    Step(0.1);
    EXPECT_GT(hint.Target->Alpha, 0);
    EXPECT_LT(hint.Target->Alpha, 1);
    auto& flash = *Place("+ Flash off\n  CanvasGroup\n  CanvasGroupFader Target=this InitShowedState=false")
                       .GetComponent<CanvasGroupFader>();
    // The forced way has to win over InitShowedState=false, which would leave it at 0.
    flash.ShowForce();
    EXPECT_EQ(flash.Target->Alpha, 1);
}

}  // namespace
