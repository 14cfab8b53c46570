// What the automated player finds and touches.
#include "game/autoplayer/AutoPlayerInput.h"
#include "game/autoplayer/AutoPlayerTarget.h"

#include "engine/ui/Canvas.h"
#include "tests/engine/ui/UiTest.h"

namespace {

class AutoPlayerTargetTest : public UiTest {
protected:
    void ShowButtons() {
        Show(R"(
            + Screen
              UiRect
              Canvas
              + Group
                UiRect
                CanvasGroup
                + Play
                  UiRect
                  Image
                  Button
                    Click -> Witness.Hear(play)
                  AutoPlayerTarget ID=play _control=this DisableAfterTap=true
        )");
    }
};

TEST_F(AutoPlayerTargetTest, HeTouchesOnlyWhatAFingerCould) {
    ShowButtons();
    auto& group = At<CanvasGroup>("Screen/Group");
    group.Interactable = false;
    EXPECT_FALSE(AutoPlayerInput::Tap("play"));
    group.Interactable = true;
    group.BlocksRays = false;
    EXPECT_FALSE(AutoPlayerInput::Tap("play"));
    group.BlocksRays = true;
    EXPECT_TRUE(AutoPlayerInput::Tap("play"));
    EXPECT_FALSE(AutoPlayerInput::Tap("play"));  // once only
    At<AutoPlayerTarget>("Screen/Group/Play").Restore();
    EXPECT_TRUE(AutoPlayerInput::Tap("play"));
    EXPECT_EQ(Heard(), "play play");
    World::Destroy(Object("Screen"));
    EXPECT_FALSE(AutoPlayerInput::Exists("play"));
}

TEST_F(AutoPlayerTargetTest, OfTwoWithOneNameTheLaterCounts) {
    Place("+ First\n  AutoPlayerTarget ID=one\n+ Second\n  AutoPlayerTarget ID=one");
    EXPECT_NE(Logged().find("Duplicate target ID: one"), std::string::npos);
    Object("First").SetActive(false);
    EXPECT_TRUE(AutoPlayerInput::Exists("one"));
    Object("Second").SetActive(false);
    EXPECT_FALSE(AutoPlayerInput::Exists("one"));
}

TEST_F(AutoPlayerTargetTest, TheHighestRankIsTappedFirstAndOfEqualOnesTheLast) {
    Place(R"(
        + A
          AutoPlayerTarget AutoTap=true Priority=5
        + B
          AutoPlayerTarget AutoTap=true Priority=5
        + C
          AutoPlayerTarget AutoTap=true Priority=3
    )");
    std::string order;
    while (Ref<AutoPlayerTarget> next = AutoPlayerAutoTapRegistry::TryGetNextTarget()) {
        order += next->Obj().Name;
        next->AutoTapDisabled = true;
    }
    EXPECT_EQ(order, "BAC");
}

}  // namespace
