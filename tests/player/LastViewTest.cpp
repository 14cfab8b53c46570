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

class LastViewTest : public PlayedGameTest {};

// However low his hips lie: the camera's way from them doesn't begin in the road.
TEST_F(LastViewTest, WhoLiesFlatIsSeenFromAfar) {
    StartLevel("3");
    const PlayerHumanoid& player = *The<PlayerHumanoid>;
    ASSERT_TRUE(Until(20, [&] { return player.Controlled->Cover()->InCover(); }));
    player.HealthController->Kill();
    SceneObject& hips = *player.Controlled->Body->Hips;
    Until(4, [&] {
        hips.SetPosition({-0.1f, 0.15f, 0.3f});  // beside the edge of a slab
        return false;
    });
    EXPECT_GT(Length(World::Find<LastView>()->Obj().Position() - hips.Position()), 3);
}

}  // namespace
