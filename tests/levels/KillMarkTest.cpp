// A red mark shows the player that their own shot has killed. Other deaths show none.
#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/Services.h"
#include "game/core/damage/DamageData.h"
#include "game/core/events/GameEvents.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/weapons/Weapon.h"
#include "tests/levels/PlayedGame.h"

namespace {

// Raises the events of a death and of a weapon's hit by hand, and reads the alpha of the mark on
// the crosshair. The mark has to appear when a death is followed by the player's hit, and to fade
// within a second. A death that came with an ally's hit must not be counted for the player's next
// one.
class KillMarkTest : public PlayedGameTest {
protected:
    static float Alpha() {
        return Shown("Hud/Controls/Crosshair/Killed")->GetComponent<CanvasGroup>()->Alpha;
    }
    float AlphaAfterShotOf(const char* owner, bool kills) {
        Camera::SightLine ahead = The<MainCameraSM>->RenderCamera()->Through(Ui::Screen * 0.5f);
        // The death is raised before the hit, at a point 20 units away in the middle of the view.
        if (kills) GameEvents::ActorDead.Raise({.Point = ahead.From + ahead.Direction * 20});
        GameEvents::WeaponHitWithDamage.Raise(nullptr, owner);
        Frame();
        return Alpha();
    }
};

TEST_F(KillMarkTest, IsForThePlayersKillsOnly) {
    StartLevel("2");
    ASSERT_TRUE(Until(20, [] { return The<LevelManager>->Player->Cover()->InCover(); }));
    EXPECT_EQ(AlphaAfterShotOf("Player", false), 0);
    EXPECT_EQ(AlphaAfterShotOf("Ally", true), 0);
    EXPECT_EQ(AlphaAfterShotOf("Player", false), 0) << "he hit somebody after another's kill";
    EXPECT_EQ(AlphaAfterShotOf("Player", true), 1);
    EXPECT_TRUE(Until(1, [] { return Alpha() == 0; }));
}

}  // namespace
