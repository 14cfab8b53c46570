// What shots leave on surfaces.
#include "engine/audio/AudioSource.h"
#include "game/core/events/GameEvents.h"
#include "game/weapons/damage/IDamageable.h"
#include "game/weapons/impacts/MaterialImpact.h"
#include "game/weapons/impacts/MaterialImpactCollectionSO.h"
#include "game/weapons/targets/ShootTarget.h"
#include "tests/Allocations.h"
#include "tests/weapons/Range.h"

namespace {

class Ghost : public Component, public IDamageable {  // shots pass by unnoticed
    COMPONENT(Ghost, Component)
public:
    // The answer Ignored still lets the weapon raise its hit event, but no effect is left where
    // the shot ended.
    DamageResult OnDamage(DamageData) override { return DamageResult::Ignored; }
};
DESCRIBE(Ghost) {}

// The base constructor has registered test/ammo by the time this one runs, so the rifle can name
// it. Content is registered here before the objects that refer to it are placed. The tests then
// fire single shots along z and read the result through Shown().
class ImpactTest : public RangeTest {
protected:
    ImpactTest() {
        // The hole of this prefab has a MeshRenderer, which the fade test reads; the hole of the
        // sparks has none.
        Content::SetFile("test/dust.prefab",
                         "+ Dust\n  MaterialImpact Lifetime=2 DecalObject=Hole\n  + Hole\n    MeshRenderer");
        Content::SetFile("test/sparks.prefab",
                         "+ Sparks\n  MaterialImpact Lifetime=2 DecalObject=Hole\n  + Hole");
        Content::SetFile("test/metal.asset", "SurfaceMaterial");
        Content::SetFile("test/wood.asset", "SurfaceMaterial");
        // The first entry names no material. Neither test/wood nor a collider without a Surface is
        // listed, yet the tests expect a mark on both.
        Content::SetFile("test/impacts.asset", R"(MaterialImpactCollectionSO Impacts=[
            {EffectAsset=test/dust} {MaterialRef=test/metal EffectAsset=test/sparks}])");
        Place(
            "+ Effects\n  AudioSource\n"
            "  MaterialImpactManager ImpactsCollection=test/impacts ImpactAudioSource=this");
        rifle = Place("+ Rifle\n  Weapon_Rifle ShootPoint=Muzzle DefaultAmmo=test/ammo\n  + Muzzle")
                    .GetComponent<Weapon_Rifle>();
    }
    // Each effect adds its name, an "o" if its hole is active, and its rounded x and z, then a
    // space. An empty string therefore means that no effect is live. DecalObject is followed
    // without a check, so a prefab used here has to set it.
    std::string Shown() {  // the live effects, with their places and whether they show a hole
        std::string all;
        for (auto& impact : World::FindAll<MaterialImpact>()) {
            Vec3 at = impact->Obj().Position();
            all += Format("{0}{1}({2} {3}) ", impact->Obj().Name, impact->DecalObject->Active() ? "o" : "",
                          Round(at.x), Round(at.z));
        }
        return all;
    }
    Ref<Weapon_Rifle> rifle;
};

TEST_F(ImpactTest, TheSurfaceDecidesAndTheHoleRidesAlong) {
    SceneObject& wall = Place("+ Wall at 0 0 5.5\n  BoxCollider Surface=test/wood");
    rifle->CallOneShoot();
    EXPECT_EQ(Shown(), "Impact0_Pooledo(0 5) ");
    // The effect keeps its place on the wall: x goes from 0 to 3 while z stays at 5, the front
    // face of a box centred at 5.5. The wall has now also left the line of fire, so the next shot
    // reaches the door.
    wall.SetPosition({3, 0, 5.5f});
    Frame();
    EXPECT_EQ(Shown(), "Impact0_Pooledo(3 5) ");

    Place("+ Door at 0 0 7.5\n  BoxCollider Surface=test/metal");
    rifle->CallOneShoot();
    EXPECT_EQ(Shown(), "Impact0_Pooledo(3 5) Impact1_Pooledo(0 7) ");
    EXPECT_NEAR(At<AudioSource>("Effects").Obj().Position().z, 7, 0.1) << "it is heard from there";
    // The mark goes with the wall, before its two seconds are over, while the one on the door
    // stays until its own Lifetime ends.
    World::Destroy(wall);
    Frame();
    Frame();
    EXPECT_EQ(Shown(), "Impact1_Pooledo(0 7) ");
    Step(2);
    EXPECT_EQ(Shown(), "");
}

TEST_F(ImpactTest, AHoleFadesWithItsCoverAndTheNextOneIsWhole) {
    SceneObject& crate = Place("+ Crate at 0 0 5.5\n  MeshRenderer\n  BoxCollider");
    // This takes whichever effect World::Find returns, so one effect at most may be live when it
    // is called.
    auto fade = [] {
        return World::Find<MaterialImpact>()->DecalObject->GetComponent<MeshRenderer>()->Value("_Dissolve").r;
    };
    rifle->CallOneShoot();
    crate.GetComponent<MeshRenderer>()->Overrides.Set("_Dissolve", 0.75f);
    Frame();
    EXPECT_EQ(fade(), 0.75f);
    World::Destroy(crate);
    // The first effect has to be gone before the next shot. If its object is used again, the 0.75
    // taken from the crate must not come along.
    Step(2);
    Place("+ Wall at 0 0 5.5\n  BoxCollider");
    rifle->CallOneShoot();
    EXPECT_EQ(fade(), 0);
}

TEST_F(ImpactTest, NoHoleOnWhatFliesAndNothingOnWhatIgnoresShots) {
    SceneObject& crate =
        Place("+ Crate at 0 0 5.5\n  Rigidbody IsKinematic=true UseGravity=false\n  BoxCollider");
    rifle->CallOneShoot();
    EXPECT_EQ(Shown(), "Impact0_Pooledo(0 5) ");
    // A hole needs a body that is held in place. Once the crate is free the hole goes, but the
    // rest of the effect plays on.
    crate.GetComponent<Rigidbody>()->SetKinematic(false);
    Frame();
    EXPECT_EQ(Shown(), "Impact0_Pooled(0 5) ");
    Step(2);
    rifle->CallOneShoot();
    // The crate was free when it was hit, so being held again before the next frame brings no hole
    // back.
    crate.GetComponent<Rigidbody>()->SetKinematic(true);  // it has come to rest
    Frame();
    EXPECT_EQ(Shown(), "Impact0_Pooled(0 5) ");
    Step(2);

    int hits = 0;
    GameEvents::WeaponHit.Add(rifle.Get(), [&](Ref<SurfaceMaterial>) { ++hits; });
    // The ghost stands in front of the crate. The shot ends there: one hit is reported, and the
    // crate behind gets no mark either.
    Place("+ Ghost at 0 0 3\n  BoxCollider\n  Ghost");
    rifle->CallOneShoot();
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(hits, 1);
}

// The game's own rifle, with its flash, smoke, sparks and marks.
TEST_F(ImpactTest, SteadyFireTakesNoMemory) {
    World::Destroy(rifle->Obj());
    Place("+ Impacts < effects/impacts/manager");
    rifle = Place("+ Rifle < weapons/old_ticket/old_ticket").GetComponent<Weapon_Rifle>();
    // At 600 rounds a minute about 160 shots land in the 16 seconds, so the target needs health
    // enough to last through them all.
    Place("+ Target at 0 0 5.5\n  BoxCollider\n  ShootTarget Health=1000000");
    rifle->OwnerID = "Player";
    rifle->FireRate = 600;
    rifle->SetIgnoreConsumption(true);
    // This warm-up may take memory. Only the second that follows is measured, and it must report
    // nothing.
    Hold(*rifle, 15);  // until the first marks are used again
    EXPECT_EQ(MemoryTaken([&] { Hold(*rifle, 1); }), "");
}

}  // namespace
