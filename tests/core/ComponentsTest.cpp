// Small components that any scene may use: they follow, turn, blink and raise events.
#include "engine/input/Input.h"
#include "game/core/components/AfterIKCaller.h"
#include "game/core/components/Blinker.h"
#include "game/core/components/FloatAnimator.h"
#include "game/core/components/movers/AxisRotator.h"
#include "game/core/components/movers/TransformFollowSwitcher.h"
#include "game/dev/EventByKey.h"
#include "tests/Support.h"

namespace {

class ComponentsTest : public GameTest {};

TEST_F(ComponentsTest, AFollowerGoesOverToANewTargetInItsManner) {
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
    eye.SetTarget(target("B"), Change::Seconds, 9);  // same target: the first move goes on
    Step(0.6);
    EXPECT_EQ(eye.Obj().Position(), target("B")->Position());
    World::Destroy(*target("B"));
    Frame();
    Frame();
    EXPECT_EQ(eye.Obj().Position(), (Vec3{10, 0, 10}));
}

TEST_F(ComponentsTest, ParticlesStayInTheWorldAndGoWithTheirAnchor) {
    Place("+ Car\n  + Wheel\n    + Dust\n      WorldspaceParticleFixer Anchor=Wheel");
    Frame();
    SceneObject& dust = *World::FindObject("Car/Dust");
    World::FindObject("Car/Wheel")->SetPosition({1, 2, 3});
    Frame();
    EXPECT_EQ(dust.Position(), (Vec3{1, 2, 3}));
    World::Destroy(*World::FindObject("Car/Wheel"));
    Frame();
    Frame();
    EXPECT_FALSE(World::FindObject("Car/Dust"));
}

TEST_F(ComponentsTest, ASpinningSignRunsOnToWhereItBegan) {
    Place("+ Icon\n  AxisRotator Speeds=[0 0 90] StopAtZero=true");
    Place("+ Wheel turn 0 30 0\n  AxisRotator Speeds=[90 0 0] StopAtZero=true");
    auto &icon = At<AxisRotator>("Icon"), &wheel = At<AxisRotator>("Wheel");
    auto angle = [&] { return EulerAngles(icon.Obj().Rotation()).z; };
    icon.Play();
    wheel.Play();
    Step(1);
    EXPECT_NEAR(angle(), 90, 2);
    icon.Stop();
    wheel.Stop();
    Step(0.25);
    EXPECT_GT(angle(), 180) << "forward";
    Step(2);
    EXPECT_LT(std::fabs(std::remainder(angle(), 360.f)), 1);
    EXPECT_LT(Angle(wheel.Obj().Rotation(), AxisAngle({0, 1, 0}, 30)), 1);
}

TEST_F(ComponentsTest, ANumberTellsOfItsWay) {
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

TEST_F(ComponentsTest, ALampBlinks) {
    Place("+ Bomb\n  Blinker Delay=0.5 Target=Lamp\n  + Lamp");
    SceneObject& lamp = *World::FindObject("Bomb/Lamp");
    for (bool isOn : {true, false, true}) {
        Step(0.25);
        EXPECT_EQ(lamp.ActiveSelf(), isOn);
        Step(0.25);
    }
}

TEST_F(ComponentsTest, KeysAndTheFinalPoseRaiseEvents) {
    Place(R"(
        + Relays
          AfterIKCaller UpdateEvent -> Witness.Hear(frame)
            LateUpdateEvent -> Witness.Hear(late)
          EventByKey KeyEvents=[{Key=K OnKeyDown -> Witness.Hear(K)} {Key=L OnKeyDown -> Witness.Hear(L)}]
    )");
    Input::Key("K", true);
    Frame();
    Input::EndFrame();
    EXPECT_EQ(Heard(), "frame K late");
    At<AfterIKCaller>("Relays").SetEnabled(false);
    Frame();
    EXPECT_EQ(Heard(), "");
}

}  // namespace
