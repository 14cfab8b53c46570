// Where the crosshair goes on a guard behind a cover.
#include "engine/physics/Physics.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/weapons/guns/Firearm.h"
#include "game/weapons/targets/AttackTarget.h"
#include "tests/Support.h"

namespace {

// Puts a guard behind a box that serves as his cover, moves the box up and down, and looks after
// each move where his aim transform has gone. A ray from the player's gun to that point has to
// meet the guard before the box. The point may also rise above his chest only as far as the case
// allows.
class GuardAimPointTest : public GameTest {};

TEST_F(GuardAimPointTest, BulletsPassTheCoverAndNoHeadIsGivenAway) {
    Place(R"(
        + Eye at 0 4 -4
          Camera
        + Floor at 0 -0.5 0
          BoxCollider Size=[40 1 40]
        + Player < characters/soldier/player
          ~ :PlayerEquipmentLoader
            SlotsConfig=[]
          ~ :PlayerOutfitController
            Slots=[]
        + Gun < weapons/old_ticket/old_ticket
        + Guard < characters/watchman/watchman at 0 0 12 turn 180
        + Cover
          BoxCollider Size=[2 2 0.4]
    )");
    Step(0.5);
    auto& gun = At<Firearm>("Gun");
    At<Humanoid>("Player").EquipController->ForceSelectWeapon(&gun);
    const HumanoidBody& body = *At<Humanoid>("Guard").Body;
    const SceneObject& aim = At<AttackTarget>("Guard").AimTransform();
    struct {
        float CoverTop, MostAim;  // above his chest; his head begins at 0.34
    } cases[] = {{-0.5f, 0}, {0.05f, 0.25f}, {0.2f, 0.34f}, {0.38f, 0.55f}, {-0.5f, 0}};
    for (auto [top, most] : cases) {
        // The box is 2 high and placed by its centre, so a top of 0.2 puts the centre 0.8 below
        // his chest. The last case repeats the first: the aim must come down again with the cover.
        World::FindObject("Cover")->SetPosition({0, body.SpineMid->Position().y + top - 1, 11});
        Step(1);
        Vec3 from = gun.ShootPoint->Position(), way = aim.Position() - from;
        auto hit = Physics::Ray(from, way, Length(way), {.Layers = Weapon::DefaultShotMask()});
        EXPECT_TRUE(hit && hit->Object->GetComponentInParent<AttackTarget>()) << top;
        EXPECT_LE(aim.Position().y - body.SpineMid->Position().y, most + 0.01f) << top;
    }
}

}  // namespace
