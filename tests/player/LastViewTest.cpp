// What the player sees once he has fallen.
#include "game/player/camera/sight/LastView.h"

#include "engine/physics/Physics.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/Layers.h"
#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/player/health/PlayerHealth.h"
#include "tests/levels/PlayedGame.h"

namespace {

class LastViewTest : public PlayedGameTest {
protected:
    void Die() {
        StartLevel("3");
        const PlayerHumanoid& player = *The<PlayerHumanoid>;
        ASSERT_TRUE(Until(20, [&] { return player.Controlled->Cover()->InCover(); }));
        player.HealthController->Kill();
    }
    void LieFor(double seconds, Vec3 place) {
        Until(seconds, [&] {
            Hips().SetPosition(place);
            return false;
        });
    }
    static SceneObject& Hips() { return *The<PlayerHumanoid>->Controlled->Body->Hips; }
    static Vec3 Eye() { return World::Find<LastView>()->Obj().Position(); }
};

// However low his hips lie, the camera's way from them doesn't start inside the road.
TEST_F(LastViewTest, WhoLiesFlatIsSeenFromAfar) {
    Die();
    LieFor(4, {-0.1f, 0.15f, 0.3f});  // beside the edge of a slab
    EXPECT_GT(Length(Eye() - Hips().Position()), 3);
}

// Otherwise a wall behind him would press the camera down to him, and his cover would hide the shooter.
TEST_F(LastViewTest, TheCameraStaysWhileHeIsThrownBack) {
    Die();
    Vec3 eye = Eye(), back = Normalized(Flat(eye - Hips().Position())) * 2;
    LieFor(2, Hips().Position() + back);
    EXPECT_LT(Length(Eye() - eye), 0.1f);
}

TEST_F(LastViewTest, TheCameraStaysThisSideOfAWreck) {
    StartLevel("3");
    const PlayerHumanoid& player = *The<PlayerHumanoid>;
    ASSERT_TRUE(Until(20, [&] { return player.Controlled->Cover()->InCover(); }));
    SceneObject& wreck = World::Create("Wreck");
    wreck.Layer = Layers::Actors;
    wreck.SetPosition(player.Obj().Position() - player.Obj().Forward() * 5);
    wreck.AddComponent<BoxCollider>()->Size = {9, 5, 3};
    player.HealthController->Kill();
    Until(2, [] { return false; });
    Vec3 way = Hips().Position() - Eye();
    EXPECT_FALSE(Physics::Ray(Eye(), way, Length(way), {.Layers = LayerBit(Layers::Actors)}));
}

TEST_F(LastViewTest, NoWallBesideTheCameraFillsThePicture) {
    StartLevel("6");
    Until(8, [] { return false; });
    World::Find<LastView>()->ShowDeath({.Direction = {0.15f, 0, -1}});  // from the sandbags on the left
    Until(1, [] { return false; });
    const SceneObject& eye = Camera::Main()->Obj();
    for (float aside : {-18.f, -12.f, 12.f, 18.f}) {  // degrees
        Vec3 way = Rotate(eye.Rotation() * Euler({0, aside, 0}), {0, 0, 1});
        auto wall = Physics::Ray(eye.Position(), way, 4, {.Layers = Layers::Walls, .Triggers = false});
        EXPECT_FALSE(wall) << wall->Object->Path() << " at " << aside;
    }
}

// He falls within the picture, and neither a wall nor the defeat page hides him or the shooter.
TEST_F(LastViewTest, BothAreSeen) {
    struct Case {
        const char* Level;
        Vec3 Place;
        const char* Why;
    };
    for (const Case& it : {Case{"7", {1.2f, 0, 7}, "he stood behind a pillar"},
                           Case{"6", {2.2f, 0, 11.3f}, "a gap between two roofs is behind him"}}) {
        SCOPED_TRACE(it.Why);
        StartLevel(it.Level, 17);
        SceneObject& bot = LetTheAutomatedPlayerPlay();
        const PlayerHumanoid& player = *The<PlayerHumanoid>;
        ASSERT_TRUE(Until(60, [&] {
            if (player.HealthController->IsAlive() && Length(player.Obj().Position() - it.Place) < 1)
                player.HealthController->SetHealth(1);
            return !player.HealthController->IsAlive();
        }));
        bot.SetActive(false);
        Until(3, [] { return false; });
        EXPECT_GT(Hips().Position().y, player.Obj().Position().y - 0.5f);
        ASSERT_TRUE(World::Find<LastView>()->Killer());
        Vec3 way = World::Find<LastView>()->Killer()->Position() - Eye();
        auto between =
            Physics::Ray(Eye(), way, Length(way),
                         {.Layers = LayerBit(Layers::Default) | LayerBit(Layers::Ground), .Triggers = false});
        EXPECT_FALSE(between) << between->Object->Path();
        const Camera& camera = *The<MainCameraSM>->RenderCamera();
        EXPECT_GT(camera.ToScreen(Eye() + way).x, 750) << "the page's texts";
        EXPECT_GT(camera.ToScreen(Hips().Position()).y, 125) << "the page's buttons";
    }
}

}  // namespace
