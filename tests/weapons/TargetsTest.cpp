// Boards, doors and loose things that are shot at until they are down.
#include "game/weapons/breakables/DestructableObject.h"
#include "game/weapons/breakables/DestructablePartials.h"
#include "game/weapons/targets/PhysicsEffectors.h"
#include "game/weapons/targets/ShootTarget.h"
#include "tests/Support.h"

namespace {

// No weapon is involved here: the tests hand damage straight to OnDamage or call the effectors,
// then look at the answers, the events and the state of the objects.
class TargetsTest : public GameTest {
protected:
    // HitObject stays unset, so the hit counts for the body as a whole. A test that means a
    // certain part sets it afterwards.
    static DamageData Hit(float value, float impulse = 0) {
        DamageData hit;
        hit.Value = value;
        hit.Impulse = impulse;
        hit.Direction = {0, 0, 1};
        return hit;
    }
};

TEST_F(TargetsTest, AHeadIsWorthAllHealth) {
    Place(R"(
        + Board
          ShootTarget Head=Head IHealthChangedEvent -> Witness.HearValue($)
            HeadshotEvent -> Witness.Hear(head)
          + Head
    )");
    auto& board = At<ShootTarget>("Board");
    EXPECT_EQ(board.OnDamage(Hit(30)), DamageResult::Applied);
    EXPECT_EQ(Heard(), "70");
    DamageData head = Hit(1);
    // The object that was hit decides, not the value: a hit of 1 on the head finishes a board that
    // still has 70.
    head.HitObject = World::FindObject("Board/Head");
    board.OnDamage(head);
    EXPECT_TRUE(board.IsComplete());
    EXPECT_NE(Heard().find("head"), std::string::npos);
    // Once the board is complete it rejects further hits and raises no more events.
    EXPECT_EQ(board.OnDamage(head), DamageResult::Rejected);
    EXPECT_EQ(Heard(), "");
}

// A door shows its parts at the first hit; each falls to a push that is strong enough.
TEST_F(TargetsTest, ADoorIsShotToPieces) {
    Place(R"(
        + Door
          MeshRenderer Model=kit/covers/crate
          DestructablePartialDoor NormalView=this Parts=[A B C]
          ShootTargetDestructible MaxHealth=90 NeedToDestructCount=3 DestructiableParts=[A B C]
          + A
            MeshRenderer Model=kit/covers/crate
            DestructablePartialDoorPart
          + B
            MeshRenderer Model=kit/covers/crate
            DestructablePartialDoorPart
          + C
            MeshRenderer Model=kit/covers/crate
            DestructablePartialDoorPart ImpulseAsDamage=false ImpulseDamageBarrier=5
    )");
    Frame();
    auto shown = [&](const char* path) { return At<MeshRenderer>(path).IsLive(); };
    EXPECT_TRUE(shown("Door"));
    EXPECT_FALSE(shown("Door/B"));
    // The value is 0 and the push is 1, yet the part falls: for this part the impulse counts as
    // damage.
    At<DestructablePartialDoorPart>("Door/A").OnDamage(Hit(0, 1));
    Frame();
    EXPECT_FALSE(shown("Door"));
    EXPECT_TRUE(shown("Door/B"));
    auto& target = At<ShootTargetDestructible>("Door");
    // Each of the three parts is worth an equal share of MaxHealth, 90 / 3 = 30, so one fallen
    // part leaves 60.
    EXPECT_NEAR(target.Health, 60, 1e-3f);
    auto& last = At<DestructablePartialDoorPart>("Door/C");
    // This part does not take impulse as damage, so the barrier of 5 alone decides. A value of 500
    // does nothing with a push of 4, while a push equal to the barrier is enough.
    last.OnDamage(Hit(500, 4));
    EXPECT_FALSE(last.IsComplete()) << "too weak a push";
    last.OnDamage(Hit(500, 5));
    At<DestructablePartialDoorPart>("Door/B").OnDamage(Hit(0, 1));
    Frame();
    EXPECT_TRUE(target.IsComplete());
    // With all three parts down nothing may be left over, hence the exact comparison.
    EXPECT_EQ(target.Health, 0);
}

TEST_F(TargetsTest, ThingsBreakBelowOnePointOfHealth) {
    Place(R"(
        + Jar
          DestructableObject NormalView=Whole DestroyView=Broken DestroyEvent -> Witness.Hear(broken)
          + Whole
          + Broken off
    )");
    auto& jar = At<DestructableObject>("Jar");
    jar.OnDamage(Hit(98));
    EXPECT_FALSE(jar.IsDestroyed());
    // The numbers fit a start of 100: 98 leaves 2, and 1.5 more leaves 0.5. That is above zero but
    // below one, which already counts as broken.
    EXPECT_EQ(jar.OnDamage(Hit(1.5f)), DamageResult::Applied);
    EXPECT_EQ(Heard(), "broken");
    // The two views change places: the broken one starts switched off and is shown as the whole
    // one goes.
    EXPECT_TRUE(World::FindObject("Jar/Broken")->Active());
    EXPECT_FALSE(World::FindObject("Jar/Whole")->Active());
}

TEST_F(TargetsTest, BodiesArePushedOnceOrForATime) {
    Place(R"(
        + Drum
          Rigidbody IsKinematic=true UseGravity=false
          SphereCollider
          PhysicsEffector Force=[0 0 3] ForceType=VelocityChange
        + Bottle at 9 0 0
          Rigidbody UseGravity=false
          SphereCollider
          PhysicsThrustEffector _rigidbody=this ThrustForce=0.1 UseTimer=true StartEvent -> Witness.Hear(start)
            StopEvent -> Witness.Hear(stop)
    )");
    Frame();
    // The drum starts out kinematic, so Apply has to free it as well as push it. At 3 m a second
    // it would go 3 m in the second that follows, and the check leaves room for losses.
    At<PhysicsEffector>("Drum").Apply();
    Step(1);
    EXPECT_GT(World::FindObject("Drum")->Position().z, 2);

    auto& thrust = At<PhysicsThrustEffector>("Bottle");
    thrust.Activate();
    Step(0.6);
    // Activating it again while it runs must not raise the start event a second time.
    thrust.Activate();
    Step(0.8);
    EXPECT_EQ(Heard(), "start");
    EXPECT_LT(World::FindObject("Bottle")->Position().z, -0.5f) << "away from where it looks";
    Step(0.4);
    // The timer ends between 0.8 and 1.2 s after the second call, and the stop is heard once.
    EXPECT_EQ(Heard(), "stop");
}

}  // namespace
