// Grenades: the arc that is shown is the way they fly.
#include "engine/physics/Collider.h"
#include "game/core/events/GameEvents.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/economy/items/upgrades/UpgradeTableSO.h"
#include "game/weapons/ammo/AmmoEntry.h"
#include "game/weapons/blasts/DamageArea.h"
#include "game/weapons/damage/Hitbox.h"
#include "game/weapons/grenades/Grenade.h"
#include "game/weapons/grenades/PTPGrenade.h"
#include "game/weapons/grenades/TrajectoryDrawer.h"
#include "game/weapons/grenades/Weapon_BotGrenade.h"
#include "game/weapons/grenades/Weapon_Grenade.h"
#include "game/weapons/grenades/Weapon_PTPGrenade.h"
#include "game/weapons/targets/AttackTarget.h"
#include "game/weapons/targets/ShootTarget.h"
#include "tests/Support.h"

namespace {

class Bang : public Component {  // templates can't name the witness
    COMPONENT(Bang, Component)
public:
    void Tell() { Hear("live"); }
};
DESCRIBE(Bang) {
    METHODS(Tell);
}

class GrenadeTest : public GameTest {
protected:
    GrenadeTest() {
        Content::SetFile("test/frag.prefab", "+ Frag off\n  Grenade FlyingSpeed=10");
        Content::SetFile("test/live.prefab",
                         "+ Live\n  PTPGrenade FlySpeed=2 ExplosionEvent -> Live.Tell()\n  Bang");
        GameEvents::Explosion.Add(&witness, [](Vec3 at) {
            Hear(Format("bang({0} {1} {2})", Round(at.x), Round(at.y), Round(at.z)));
        });
    }
    Weapon_Grenade& PlaceWeapon() {
        SceneObject& object = Place(R"(
            + Hand at 0 2 0
              Weapon_Grenade EjectedPrefab=test/frag UseCustomCount=true CustomCountValue=1 Visual=Visual
                TrajectoryView=Line MaxThrowDistance=10
                ShootEvent -> Witness.Hear(shoot)
              + Visual
              + Line
                LineRenderer
        )");
        auto& weapon = *object.GetComponent<Weapon_Grenade>();
        weapon.ThrowCompleted.Add(&weapon, [] { Hear("completed"); });
        weapon.Grip();
        return weapon;
    }
    void Aim(Weapon_Grenade& weapon, Vec3 at) {
        weapon.SetAimTarget(at);
        weapon.ActionStart();
        weapon.ActionPress();
    }
};

TEST_F(GrenadeTest, ItFliesAlongTheShownArcAndBlowsUpAtItsEnd) {
    Place("+ Floor at 0 -0.5 0\n  BoxCollider Size=[90 1 90]");
    Weapon_Grenade& weapon = PlaceWeapon();
    Aim(weapon, {0, 0, 6});
    EXPECT_TRUE(weapon.IsActionPrepared());
    EXPECT_EQ(At<LineRenderer>("Hand/Line").Points.back(), (Vec3{0, 0, 6}));
    weapon.ReleaseThrow();  // the hand can't open before the throw
    weapon.ActionEnd(false);
    EXPECT_TRUE(weapon.LookOutControlState);
    Frame();
    EXPECT_EQ(Heard(), "shoot");
    weapon.ReleaseThrow();
    weapon.ReleaseThrow();  // a second event of the same motion
    EXPECT_EQ(weapon.GetCount(), 0);
    EXPECT_FALSE(weapon.Visual->Active());
    Step(2);
    EXPECT_EQ(Heard(), "completed bang(0 0 6)");
    Aim(weapon, {0, 0, 6});  // none is left
    EXPECT_FALSE(weapon.ThrowingAction());
}

TEST_F(GrenadeTest, TheArcEndsAtWallsAndAtTheArmsReach) {
    Weapon_Grenade& weapon = PlaceWeapon();
    auto& points = At<LineRenderer>("Hand/Line").Points;
    auto length = [&] {
        float sum = 0;
        for (size_t i = 1; i < points.size(); ++i) sum += Length(points[i] - points[i - 1]);
        return sum;
    };
    Aim(weapon, {0, 0, 20});
    EXPECT_NEAR(length(), 10, 0.01f);

    Place("+ Wall at 0 2 5.5\n  BoxCollider Size=[9 9 1]");
    weapon.ActionPress();
    EXPECT_NEAR(points.back().z, 5, 0.01f);

    weapon.SetAimTarget({0, 1, 2});  // too near
    weapon.ActionPress();
    EXPECT_FALSE(weapon.IsActionPrepared());
    weapon.ActionEnd(false);
    Step(1);
    EXPECT_EQ(Heard(), "");
    EXPECT_FALSE(weapon.ThrowingAction());
    EXPECT_EQ(weapon.GetCount(), 1);
}

TEST_F(GrenadeTest, ItMarksAllWhomItsBlastWillReach) {
    Weapon_Grenade& weapon = PlaceWeapon();
    auto& item = Content::Make<WeaponDataSO>("test/item");
    auto& table = Content::Make<UpgradeTableSO>("test/table");
    table.Parameters.push_back({.PPKey = "Radius",
                                .ValueType = UpgradeableParameter::ValueTypes::Float,
                                .Items = {{.ValueF = 7}}});  // the template's is 5
    item.Upgrades.UpgradeTable = &table;
    weapon.BindWeaponData(&item);
    weapon.ApplyWeaponUserData({});
    struct {
        float Away;
        bool IsDead, IsMarked;
        AttackTarget* Guard = nullptr;
    } guards[] = {{0, true, false}, {1, false, true}, {2, false, true},
                  {3, false, true}, {6, false, true}, {9, false, false}};
    for (auto& [away, isDead, _, guard] : guards) {
        guard = &Place<AttackTarget>();
        guard->Obj().SetPosition({away, 0, 6});
        for (int limb = 0; limb < 13; ++limb) {
            SceneObject& part = World::Create("Limb", &guard->Obj());
            part.AddComponent<SphereCollider>();
            part.AddComponent<Hitbox>()->SetAttackTarget(guard);
        }
        if (isDead) guard->DisableTarget();
    }
    Aim(weapon, {0, 0, 6});
    for (auto& [away, isDead, isMarked, guard] : guards)
        EXPECT_EQ(guard->PotentialDamageExists(), isMarked) << away << " m away";
    weapon.ActionEnd(true);
    EXPECT_FALSE(guards[1].Guard->PotentialDamageExists());
}

TEST_F(GrenadeTest, WhomAnyCanStopsIsStoppedByAGrenade) {
    Place("+ Floor at 0 -0.5 0\n  BoxCollider Size=[90 1 90]");
    int byGrenade = 0;
    GameEvents::ActorDead.Add(&witness, [&](DamageData damage) { byGrenade += damage.ByGrenade; });
    for (const char* can : {"loud_can", "hot_can", "sour_can"}) {
        byGrenade = 0;
        SceneObject& guard = Place("+ Guard < characters/tollman/tollman at 0 0 6");
        SceneObject& thrown = Content::Find<Prefab>(Format("weapons/{0}/thrown", can))->Instantiate();
        auto grenade = thrown.GetComponent<Grenade>();
        grenade->Damage = 500;
        grenade->SetTrajectory({{0, 1, 0}, {0, 0.1f, 5}});
        thrown.SetActive(true);
        Step(10);
        EXPECT_EQ(byGrenade, 1) << can;
        World::Destroy(guard);
    }
    Step(6);
    EXPECT_FALSE(World::Find<DamageArea>(Inactive::Include)) << "a cloud or fire stays for ever";
}

TEST_F(GrenadeTest, SoldiersThrowFromPointToPoint) {
    Place(R"(
        + Floor at 0 -0.5 0
          BoxCollider Size=[90 1 90]
        + Hand at 0 1 0
          Weapon_BotGrenade EjectedPrefab=test/live
    )");
    auto& weapon = At<Weapon_BotGrenade>("Hand");
    weapon.Grip();
    weapon.TargetPoint = {0, 0.5f, 30};
    weapon.ActionStart();
    Frame();
    weapon.ActionEnd(false);
    Frame();
    weapon.ReleaseThrow();
    EXPECT_TRUE(weapon.Throwed());
    EXPECT_EQ(weapon.Count, 0);
    Frame(0.25f);
    EXPECT_NEAR(World::FindObject("Live(Clone)")->Position().y, 0.5f + 1.5f,
                0.02f);  // half way, above the line
    Step(0.3);
    EXPECT_EQ(Heard(), "live");
    weapon.UnGrip();
    EXPECT_EQ(weapon.Count, 1);

    weapon.Grip();  // he dies with it
    weapon.ExplodeInHand();
    Step(1.9);
    EXPECT_EQ(Heard(), "");
    Step(0.2);
    EXPECT_EQ(Heard(), "live");
}

TEST_F(GrenadeTest, WhoeverTakesAReturnableGrenadeDefusesIt) {
    const char* text = R"(
        + Ticking
          ReturnPTPGrenade Grenade=test/live Weapon=Taken TimeToExplosion=1 FlySpeed=10
          + Taken
            Weapon_PTPGrenade
    )";
    Place(text);
    At<ReturnPTPGrenade>("Ticking").Throw();
    Step(0.9);
    EXPECT_EQ(Heard(), "");
    Step(0.3);
    EXPECT_EQ(Heard(), "live");
    EXPECT_FALSE(World::FindObject("Ticking"));

    Place(text);
    At<ReturnPTPGrenade>("Ticking").Throw();
    Step(0.5);
    SceneObject& taken = *World::FindObject("Ticking/Taken");
    taken.SetParent(nullptr);
    Step(2);
    EXPECT_EQ(Heard(), "");
    EXPECT_EQ(taken.GetComponent<Weapon_PTPGrenade>()->EjectedPrefab->AssetPath, "test/live");
}

TEST_F(GrenadeTest, OneThatCanBeThrownBackHurtsAsMuchAsItsThrowerDoes) {
    Content::SetFile("test/returned.prefab",
                     "+ Returned\n  ReturnPTPGrenade Grenade=test/live TimeToExplosion=0.1 FlySpeed=10");
    Place(R"(
        + Hand at 0 1 0
          Weapon_BotGrenade EjectedPrefab=test/returned DamageMultiplier=3
        + Victim at 0 0 9
          SphereCollider
          ShootTarget Health=1000
    )");
    auto& weapon = At<Weapon_BotGrenade>("Hand");
    weapon.Grip();
    weapon.TargetPoint = {0, 0, 7.5f};
    weapon.ActionStart();
    weapon.ActionEnd(false);
    Frame();
    weapon.ReleaseThrow();
    Step(0.5);
    EXPECT_EQ(Heard(), "live");
    EXPECT_EQ(At<ShootTarget>("Victim").Health, 700);
}

TEST_F(GrenadeTest, ATrajectoryFallsAndStopsAtWhatIsInItsWay) {
    Vec3 at = TrajectoryDrawer::GetTPoint({1, 2, 3}, {0, 0, 2}, 10, 1);
    EXPECT_NEAR(at.y, 2 - 4.905f, 0.001f);
    EXPECT_NEAR(at.z, 13, 0.001f);
    Place("+ Wall at 0 0 3\n  BoxCollider Size=[9 9 0.1]");
    std::vector<Vec3> points(20);
    TrajectoryDrawer drawer;
    EXPECT_EQ(drawer.Cast({}, {0, 0, 1}, 20, points, 0), 2);  // the second segment meets it
    EXPECT_EQ(drawer.Cast({0, 0, 4}, {0, 0, 1}, 20, points, 0), 20);
}

}  // namespace
