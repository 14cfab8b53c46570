// Weapons that lie beside a shelter can be taken, and lie there again when the player takes his own.
#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"
#include "tests/levels/PlayedGame.h"

namespace {

// Takes the weapon that lies by the cover with F, and the player's own one again with 1. Meanwhile
// it watches the button that offers the lying weapon. That button must vanish while he holds the
// weapon and come back afterwards.
class LyingWeaponsTest : public PlayedGameTest {
protected:
    static constexpr const char* kButton = "Hud/Controls/Safe/Lying1";

    void Press(const char* key) {
        Input::Key(key, true);
        Frame();
        Input::Key(key, false);
        Frame();
    }
    std::string Held() {
        auto held = The<LevelManager>->Player->EquipController->SelectedWeapon();
        return held ? held->Obj().Name : "";
    }
};

TEST_F(LyingWeaponsTest, AreTakenAndPutDown) {
    StartLevel("19");
    ASSERT_TRUE(Until(20, [] { return The<LevelManager>->Player->Cover()->InCover(); }));
    ASSERT_TRUE(Shown(kButton));
    std::string own = Held();
    Press("F");
    EXPECT_EQ(Held(), "Doorman");
    // The button gets one more frame to follow the change. Going back to his own weapon may take
    // up to 4 seconds.
    Frame();
    EXPECT_FALSE(Shown(kButton)) << "it offers what he holds";
    Press("1");
    EXPECT_TRUE(Until(4, [&] { return Held() == own; })) << Held();
    EXPECT_TRUE(Until(4, [] { return Shown(kButton); })) << "he can't take it again";
}

}  // namespace
