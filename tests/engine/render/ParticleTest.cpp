/*
 * Checks particle systems by what they add to a drawn frame. Seen fills the fixture's frame and
 * counts billboards and lines, so a test must call it before it looks into the frame. The scenes
 * use fixed speeds and lifetimes, which makes places and counts follow from the time stepped.
 * Several tests have a system with another below it, as Play and IsAlive include the lower ones
 * while the calls ending in Alone don't.
 */
#include "engine/render/effects/ParticleSystem.h"
#include "tests/Support.h"

namespace {

class ParticleTest : public GameTest {
protected:
    size_t Seen() {
        Drawable::Fill(_frame);
        return _frame.Billboards.size() + _frame.Lines.size();
    }
    eng::Frame _frame;
};

TEST_F(ParticleTest, TheyComeFlyAndGo) {
    Place(R"(
        + Fountain at 0 5 0
          ParticleSystem Burst=3 Rate=10 Duration=1 Lifetime=[0.5 0.5] Speed=[2 2] Angle=0 DestroyAtEnd=true
          + Smoke
            ParticleSystem PlayOnEnable=false Burst=2 Lifetime=[3 3]
    )");
    EXPECT_EQ(Seen(), 3u);
    GameTest::Frame(0.25f);
    // 10 a second for 0.25 s make 2.5, and only whole particles are born. The burst has flown 2 *
    // 0.25 = 0.5 m by then.
    EXPECT_EQ(Seen(), 3u + 2);
    EXPECT_NEAR(_frame.Billboards[0].Position.z, 0.5f, 0.01f);
    // At 1.25 s the emission of 1 s is over, but the last ones born live until about 1.5 s, so
    // DestroyAtEnd hasn't removed the fountain yet.
    Step(1);
    At<ParticleSystem>("Fountain").Play();  // with the systems below it
    Step(0.6);
    At<ParticleSystem>("Fountain").Stop();
    Step(1);
    // The fountain's own particles live 0.5 s and are gone 1 s after Stop. The two of the smoke
    // live 3 s and keep the whole alive until the next step passes that.
    EXPECT_EQ(Seen(), 2u);
    EXPECT_TRUE(At<ParticleSystem>("Fountain").IsAlive());
    Step(2);
    EXPECT_FALSE(World::FindObject("Fountain"));
}

TEST_F(ParticleTest, EachSystemCanBeDrivenAlone) {
    Place(R"(
        + Gun
          ParticleSystem PlayOnEnable=false Burst=1 Lifetime=[1 1] StartLifetimeMultiplier=2
          + Smoke
            ParticleSystem PlayOnEnable=false Burst=1 Lifetime=[1 1]
    )");
    auto &gun = At<ParticleSystem>("Gun"), &smoke = At<ParticleSystem>("Gun/Smoke");
    gun.PlayAlone();
    EXPECT_EQ(Seen(), 1u);
    // The multiplier doubles the life of 1 s: still there at 1.5 s, gone at 2.1 s.
    Step(1.5);
    EXPECT_TRUE(gun.IsAlive());
    Step(0.6);
    EXPECT_FALSE(gun.IsAlive());
    smoke.PlayAlone();
    EXPECT_TRUE(gun.IsAlive());  // counts the systems below it
    gun.ClearAlone();
    EXPECT_EQ(Seen(), 1u);
    // Play still reaches the smoke below a system that doesn't emit. Its new particle joins the
    // one from before, as no time has passed.
    gun.Emits = false;
    gun.Play();
    EXPECT_EQ(Seen(), 2u);  // only the smoke's
}

TEST_F(ParticleTest, TheyStrikeWhatIsInTheirWay) {
    Place(R"(
        + Wall at 0 0 3
          BoxCollider Size=[9 9 1]
        + Hail at -1 0 0
          ParticleSystem Burst=5 Angle=0 Speed=[5 5] Lifetime=[9 9] HitLayers=1
        + Balls at 1 0 0
          ParticleSystem Burst=2 Angle=0 Speed=[5 5] Lifetime=[9 9] HitLayers=1 Bounce=0.5
    )");
    auto& hail = At<ParticleSystem>("Hail");
    hail.CollisionEvent.Add(
        &hail, [](Ref<SceneObject> struck, int count) { Hear(struck->Name + " " + std::to_string(count)); });
    // The wall's face is at 3 - 0.5 = 2.5 m, reached after 0.5 s. All five of the hail strike
    // together and are reported in one call, then vanish; the balls come back at a lower speed.
    Step(1);
    EXPECT_EQ(Heard(), "Wall 5");
    ASSERT_EQ(Seen(), 2u);
    EXPECT_LT(_frame.Billboards[0].Position.z, 2.3f);  // on their way back
}

TEST_F(ParticleTest, ShardsStartWhereTheyAreTold) {
    Place(
        "+ Pane\n  ParticleSystem PlayOnEnable=false Models=[kit/covers/crate kit/covers/barrel] "
        "EndTint=#fff");
    auto& pane = At<ParticleSystem>("Pane");
    pane.Emit({.Position = {1, 2, 3}, .Velocity = {0, 0, 2}, .Scale = {1, 2, 1}, .Model = 1, .Size = 1});
    Step(0.5);
    // Called only to fill the frame: particles with a model go to Items, which Seen doesn't count.
    Seen();
    ASSERT_EQ(_frame.Items.size(), 1u);
    EXPECT_EQ(_frame.Items[0].Mesh, pane.Meshes[1]);
    // Started at z = 3 with 2 m/s for 0.5 s. The y axis is as long as the scale's y times Size, 2
    // * 1.
    EXPECT_NEAR(_frame.Items[0].Place.t.z, 4, 0.05f);
    EXPECT_NEAR(Length(_frame.Items[0].Place.y), 2, 1e-3f);
}

TEST_F(ParticleTest, AShellBurstsWhereItEnds) {
    Place(R"(
        + Gun at 3 0 0 turn -90 0 0
          ParticleSystem PlayOnEnable=false Burst=1 Lifetime=[1 1] Speed=[100 100] Angle=0 AtEnd=Smoke
          + Smoke
            ParticleSystem PlayOnEnable=false Burst=4 Lifetime=[2 2] Speed=[0 0] FogShare=0.15
    )");
    At<ParticleSystem>("Gun").Play();
    Step(0.9);
    // One and not five: the smoke that AtEnd names waits for the shell's end and isn't started by
    // Play.
    EXPECT_EQ(Seen(), 1u);
    Step(0.2);
    ASSERT_EQ(Seen(), 4u);
    // Turned to face up, the shell flies 100 m in its life of 1 s. At that speed the 2 m of
    // tolerance are 0.02 s of flight.
    EXPECT_LT(Length(_frame.Billboards[0].Position - Vec3{3, 100, 0}), 2);
    EXPECT_EQ(_frame.Billboards[0].FogShare, 0.15f);
    EXPECT_TRUE(At<ParticleSystem>("Gun").IsAlive()) << "the gun waits for its smoke";
    Step(2);
    EXPECT_FALSE(At<ParticleSystem>("Gun").IsAlive());
}

}  // namespace
