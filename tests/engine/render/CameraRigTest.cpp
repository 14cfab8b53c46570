/*
 * Checks which virtual camera the brain shows and how it gets from one to the next. The fixture
 * builds an eye with a brain and two cameras ten metres apart on the x axis, so the eye's x alone
 * tells which is shown and how far a blend has come. Tests change priorities, targets or weights
 * and then call Frame, since the picture follows only when a frame runs.
 */
#include "engine/render/camera/CameraBrain.h"
#include "engine/render/camera/ImpulseSource.h"
#include "engine/render/camera/MixingCamera.h"
#include "tests/Support.h"

namespace {

class CameraRigTest : public GameTest {
protected:
    // Runs after the members below are initialised, so this first frame already finds the whole
    // scene and settles on Low.
    CameraRigTest() { Frame(); }
    float Seen() { return At<Camera>("Eye").Obj().Position().x; }

    // Must stay the first member: its initialiser builds the scene in which the members after it
    // look up their objects.
    SceneObject& first = Place(R"(
        + Eye
          Camera
          CameraBrain DefaultBlendTime=1
        + Low at 0 0 0
          VirtualCamera Priority=100 FieldOfView=40
        + High at 10 0 0
          VirtualCamera Priority=-1 FieldOfView=60
        + Mark at 0 0 10
    )");
    CameraBrain& brain = At<CameraBrain>("Eye");
    VirtualCamera &low = At<VirtualCamera>("Low"), &high = At<VirtualCamera>("High");
};

TEST_F(CameraRigTest, GlidesToTheHighestPriority) {
    EXPECT_EQ(brain.ActiveCamera(), &low);
    brain.DefaultBlendTime = 0.5f;
    high.Priority = 200;
    Frame(0.1f);
    EXPECT_EQ(Seen(), 0);  // a blend begins with the picture that is shown
    // Half of the 0.5 s blend: x is halfway from 0 to 10, and the field of view halfway from 40 to
    // 60.
    Frame(0.25f);
    EXPECT_FLOAT_EQ(Seen(), 5);
    EXPECT_FLOAT_EQ(At<Camera>("Eye").FieldOfView, 50);
    // A blend that is cut short turns back from where it is.
    high.Priority = -1;
    Frame(0.1f);
    EXPECT_FLOAT_EQ(Seen(), 5);
    Frame(0.5f);
    EXPECT_EQ(Seen(), 0);
    EXPECT_FALSE(brain.IsBlending());
}

TEST_F(CameraRigTest, OfEqualsTheLastRaisedIsShown) {
    brain.DefaultBlendTime = 0;
    high.Priority = 100;
    Frame();
    EXPECT_EQ(Seen(), 10);
    low.Priority = -1;
    // This frame lets the brain see Low lowered, so that setting it back to 100 counts as a new
    // raise and wins the tie.
    Frame();
    low.Priority = 100;
    Frame();
    EXPECT_EQ(Seen(), 0);
    low.Obj().SetActive(false);
    Frame();
    EXPECT_EQ(Seen(), 10);
    World::Destroy(high.Obj());
    Frame();
    Frame();
    EXPECT_EQ(Seen(), 10);  // no camera is left to show: the view stays
}

TEST_F(CameraRigTest, APairMayHaveATimeOfItsOwn) {
    // Each entry is from, to and seconds, and an empty from fits every camera. Going from Low to
    // High, the first entry doesn't fit and the second cuts at once; the default of 1 s would
    // still show x = 0 in this frame.
    brain.Blends = {{&high, &low, 7}, {{}, &high, 0}};
    high.Priority = 200;
    Frame();
    EXPECT_EQ(Seen(), 10);
}

TEST_F(CameraRigTest, TurnsToWhatItLooksAt) {
    SceneObject& mark = *World::FindObject("Mark");
    low.LookAt = &mark;
    low.HorizontalDamping = low.VerticalDamping = 1;
    mark.SetPosition({10, 0, 0});  // to the right
    // No time passes, so a damped camera doesn't turn at all.
    Frame(0);
    EXPECT_EQ(Yaw(brain.Obj().Rotation()), 0);
    Frame(0.2f);
    // 0.2 s cover 54 of the 90 degrees and leave 0.4 of the way. If each further step leaves the
    // same share, 90 * 0.4^11 = 0.004 degrees remain after the ten below.
    EXPECT_NEAR(Yaw(brain.Obj().Rotation()), 54, 1);
    for (int i = 0; i < 10; ++i) Frame(0.2f);
    EXPECT_NEAR(Yaw(brain.Obj().Rotation()), 90, 0.1f);
    // A camera that takes over looks at its target at once.
    high.LookAt = &mark;
    // Almost straight above High, which stands at (10, 0, 0). The small z keeps the direction from
    // being exactly vertical, where it would have no yaw.
    mark.SetPosition({10, 10, 0.01f});
    brain.DefaultBlendTime = 0;
    high.Priority = 200;
    Frame();
    EXPECT_NEAR(brain.Obj().Forward().y, 1, 0.01f);
}

TEST_F(CameraRigTest, MixesByWeight) {
    // The weights give (1 * 2 + 3 * 6) / 4 = 5. A's priority of 999 is above the mix's 300, yet it
    // doesn't win: cameras below a mixing camera don't compete on their own.
    Place(R"(
        + Mix
          MixingCamera Priority=300 Weights=[1 3]
          + A at 2 0 0
            VirtualCamera Priority=999
          + B at 6 0 0
            VirtualCamera
    )");
    brain.DefaultBlendTime = 0;
    Frame();
    EXPECT_FLOAT_EQ(Seen(), 5);
    At<MixingCamera>("Mix").SetWeight(1, 0);
    Frame();
    EXPECT_FLOAT_EQ(Seen(), 2);
}

TEST_F(CameraRigTest, ShakesDieAwayAndAreWeakerFarOff) {
    Place("+ Blast at 5 0 0\n  ImpulseSource Way=[1 1 0] Duration=0.5 Reach=10");
    auto strongest = [&] {
        float most = 0;
        At<ImpulseSource>("Blast").Shake();
        // 30 frames of 0.02 s are 0.6 s, longer than the shake's 0.5 s, so each call ends at rest
        // and the next one starts from there. The eye rests at x = 0, so its distance from 0 is
        // the shake alone.
        for (int i = 0; i < 30; ++i) {
            Frame(0.02f);
            most = std::max(most, std::fabs(Seen()));
        }
        return most;
    };
    float far = strongest();
    EXPECT_GT(far, 0.02f);
    World::FindObject("Blast")->SetPosition({0, 0, 0});
    EXPECT_GT(strongest(), far);
    EXPECT_EQ(Seen(), 0);
}

}  // namespace
