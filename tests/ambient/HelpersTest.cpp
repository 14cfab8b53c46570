// Things that follow, turn, fade and blink.
#include "game/ambient/FloatAnimator.h"
#include "game/ambient/surfaces/MeshAlphaFader.h"
#include "game/ambient/surfaces/TextureMover.h"
#include "game/core/components/Blinker.h"
#include "game/core/components/movers/AxisRotator.h"
#include "game/core/components/movers/TransformFollowSwitcher.h"
#include "tests/Support.h"

namespace {

class HelpersTest : public GameTest {};

TEST_F(HelpersTest, AFollowerGoesOverToANewTargetInItsManner) {
    using Change = TransformFollowSwitcher::ChangeType;
    Place("+ Eye\n  TransformFollowSwitcher\n+ A at 10 0 0 turn 90\n+ B at 10 0 10");
    auto& eye = At<TransformFollowSwitcher>("Eye");
    auto target = [](const char* name) { return Ref<SceneObject>(World::FindObject(name)); };
    auto x = [&] { return eye.Obj().Position().x; };
    struct {
        Change Type;
        float Factor, After, Expected;
    } cases[] = {{Change::Immediately, 0, 0.1f, 10}, {Change::Seconds, 1, 0.5f, 5},
                 {Change::Seconds, 0, 0.1f, 10},     {Change::Speed, 2, 0.25f, 5},
                 {Change::Manual, 0, 1, 0},          {Change::SmoothDamp, 0.1f, 1, 10},
                 {Change::SecondsDamp, 0.1f, 1, 10}};
    for (auto& [type, factor, after, expected] : cases) {
        eye.Cancel();
        eye.Obj().SetPose({});
        eye.SetTarget(target("A"), type, factor);
        Step(after);
        EXPECT_NEAR(x(), expected, 0.2f) << int(type) << " " << factor;
    }
    eye.SetTarget(target("A"), Change::Manual, 0, true);
    eye.Obj().SetPose({});
    eye.SetTarget(target("A"), Change::Manual, 0, true);
    eye.SetValue(0.5f);
    Frame();
    EXPECT_NEAR(x(), 5, 1e-3f);
    EXPECT_NEAR(Yaw(eye.Obj().Rotation()), 45, 0.1f);

    eye.SetTarget(target("B"), Change::Seconds, 1);
    Step(0.5);
    eye.SetTarget(target("B"), Change::Seconds, 9);  // the same again: the first way goes on
    Step(0.6);
    EXPECT_EQ(eye.Obj().Position(), target("B")->Position());
    World::Destroy(*target("B"));
    Frame();
    Frame();
    EXPECT_EQ(eye.Obj().Position(), (Vec3{10, 0, 10}));
}

TEST_F(HelpersTest, ASpinningSignRunsOnToWhereItBegan) {
    Place("+ Icon\n  AxisRotator Speeds=[0 0 90] StopAtZero=true");
    auto& icon = At<AxisRotator>("Icon");
    auto angle = [&] { return EulerAngles(icon.Obj().Rotation()).z; };
    icon.Play();
    Step(1);
    EXPECT_NEAR(angle(), 90, 2);
    icon.Stop();
    Step(0.25);
    EXPECT_GT(angle(), 180) << "forward";
    Step(2);
    EXPECT_LT(std::fabs(std::remainder(angle(), 360.f)), 1);
}

TEST_F(HelpersTest, ANumberTellsOfItsWay) {
    Place(R"(
        + Number
          FloatAnimator AnimTime=0.2 Multiplier=2 Curve={Keys=[{Time=0 Value=0 OutTangent=1} {Time=1 Value=1 InTangent=1}]}
            StartEvent -> Witness.HearValue($)
            TickEvent -> Witness.HearValue($)
            EndEvent -> Witness.HearValue($)
    )");
    auto& number = At<FloatAnimator>("Number");
    Frame();
    number.CancePlay();
    EXPECT_EQ(Heard(), "") << "it never played";
    number.Play();
    EXPECT_EQ(Heard(), "0 1");
    Frame();
    EXPECT_EQ(Heard(), "2");
    Frame();
    EXPECT_EQ(Heard(), "2") << "the end, a frame later";
    number.SetEnabled(false);
    EXPECT_EQ(Heard(), "2");
}

TEST_F(HelpersTest, ALampBlinksAndAColourFades) {
    Place(R"(
        + Bomb
          Blinker Delay=0.5 Target=Lamp
          + Lamp
            MeshRenderer Model=kit/covers/crate
            MeshAlphaFader GetRenderer=this GetEnabledColorOnStart=false
        + Always
          MeshRenderer Model=kit/covers/crate
          MeshAlphaFader GetRenderer=this GetEnabledColorOnStart=false
    )");
    SceneObject& lamp = *World::FindObject("Bomb/Lamp");
    for (bool isOn : {true, false, true}) {
        Step(0.25);
        EXPECT_EQ(lamp.ActiveSelf(), isOn);
        Step(0.25);
    }
    auto& fader = At<MeshAlphaFader>("Always");
    auto alpha = [&] { return fader.GetRenderer->Value("_Color").a; };
    EXPECT_EQ(alpha(), 0);
    fader.Enable();
    Step(0.5);
    EXPECT_NEAR(alpha(), 0.5f, 0.05f);
    fader.Disable();
    Step(0.25);
    EXPECT_NEAR(alpha(), 0.25f, 0.05f) << "it turned round where it was";
}

TEST_F(HelpersTest, WavesMoveAndStayAsLarge) {
    Place(R"(
        + Sea
          MeshRenderer Model=kit/covers/crate Material=effects/water/sea
          TextureMover GetRenderer=this MoveVelocity=[0 0.5]
    )");
    const MeshRenderer& sea = At<MeshRenderer>("Sea");
    Step(1);
    Colour place = sea.Value("_BaseMap_ST");
    EXPECT_EQ(place.r, sea.Material->Get("_BaseMap_ST").r);
    EXPECT_NEAR(place.a, 0.5f, 0.02f);
}

}  // namespace
