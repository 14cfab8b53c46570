// What the player sees once he has fallen.
#include "game/player/camera/sight/LastView.h"

#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"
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

// However low his hips lie: the camera's way from them doesn't begin in the road.
TEST_F(LastViewTest, WhoLiesFlatIsSeenFromAfar) {
    Die();
    LieFor(4, {-0.1f, 0.15f, 0.3f});  // beside the edge of a slab
    EXPECT_GT(Length(Eye() - Hips().Position()), 3);
}

// Else a wall behind him would press the camera down to him, and his cover hide who shot him.
TEST_F(LastViewTest, TheCameraStaysWhileHeIsThrownBack) {
    Die();
    Vec3 eye = Eye(), back = Normalized(Flat(eye - Hips().Position())) * 2;
    LieFor(2, Hips().Position() + back);
    EXPECT_LT(Length(Eye() - eye), 0.1f);
}

}  // namespace
