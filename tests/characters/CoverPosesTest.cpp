// Behind every cover of the kit, to each side: hidden, looking out and aiming aside, no limb is in the cover,
// both hands are on the rifle and its muzzle is free.
#include <filesystem>

#include "engine/physics/Physics.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/body/HumanoidBodyPart.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "tests/Support.h"

namespace {

constexpr float kTouch = 0.04f;  // metres, as colliders are simpler than the visible meshes

class CoverPosesTest : public GameTest {
protected:
    void Frames(int count) {
        while (count--) Frame(1 / 60.f);
    }
    SceneObject& Part(std::string_view name) { return *soldier->Obj().FindBelow(name); }

    void ExpectGoodPose(SceneObject& cover, const std::string& what) {
        for (auto& part : soldier->Obj().GetComponentsInChildren<HumanoidBodyPart>())
            for (auto& wall : cover.GetComponentsInChildren<Collider>()) {
                auto limb = part->Obj().GetComponent<Collider>();
                if (!limb) continue;
                EXPECT_LT(Physics::FindPenetration(*limb, *wall).Depth, kTouch) << what << part->Obj().Name;
            }
        float hand = Length(Part("LeftGrip").Position() - Part("socket_hand_l").Position());
        EXPECT_LT(hand, 0.01f) << what;
        for (const char* foot : {"foot_l", "foot_r"}) {
            float heel = Part(foot).Position().y - 0.095f;
            float toes = (Part(foot).Child(foot[5] == 'l' ? "toe_l" : "toe_r"))->Position().y - 0.03f;
            EXPECT_NEAR(std::min(heel, toes), 0, 0.03f) << what << foot;
        }
    }

    Humanoid* soldier = nullptr;
};

TEST_F(CoverPosesTest, FitEveryCoverOfTheKit) {
    int poses = 0;
    for (auto& file : std::filesystem::directory_iterator("content/kit/covers")) {
        if (file.path().extension() != ".prefab") continue;
        std::string kind = file.path().stem().string();
        World::Clear();
        Place("+ Floor at 0 -0.5 0\n  BoxCollider Size=[40 1 40]\n+ Enemy at 0 1.4 25");
        SceneObject& cover = Place("+ Cover < kit/covers/" + kind);
        for (auto& point : cover.GetComponentsInChildren<WayPoint>()) {
            soldier = Place(R"(
                + Soldier < characters/soldier/soldier
                  + Rifle < weapons/old_ticket/old_ticket
                  ~ :Inventory Slots=[{Item=Rifle CarryType=Back AttachPoint=Back1}]
            )")
                          .GetComponent<Humanoid>()
                          .Get();
            Frames(1);
            std::string what = kind + "/" + point->Obj().Name + " ";
            soldier->EquipController->ForceSelectWeapon(0);
            soldier->Body->IKController->LookAtPoint->SetPosition(World::FindObject("Enemy")->Position());
            soldier->Cover()->EnterCover(point->ChildShelter, true);
            Frames(90);
            ExpectGoodPose(cover, what + "hidden ");
            soldier->Input->SetLookOut(true);
            Frames(90);
            ExpectGoodPose(cover, what + "out ");
            SceneObject& muzzle = Part("muzzle");
            EXPECT_FALSE(Physics::Ray(muzzle.Position(), muzzle.Forward(), 20)) << what;
            for (float angle : {-30.f, 30.f, -45.f, 45.f}) {
                Vec3 enemy = point->Obj().Position() + Rotate(Euler({0, angle, 0}), {0, 1.4f, 25});
                soldier->Body->IKController->LookAtPoint->SetPosition(enemy);
                Frames(90);
                ExpectGoodPose(cover, what + "aside ");
                Vec3 grip = Part("grip_r").Position(), barrel = muzzle.Position() - grip;
                EXPECT_FALSE(Physics::Ray(grip, barrel, Length(barrel), {.Layers = 1})) << what << angle;
                if (std::fabs(angle) > 30) continue;  // that far to the side he needn't hit anything
                EXPECT_FALSE(Physics::Ray(muzzle.Position(), muzzle.Forward(), 20)) << what << angle;
            }
            World::Destroy(soldier->Obj());
            Frames(1);
            ++poses;
        }
    }
    EXPECT_GT(poses, 15);
}

}  // namespace
