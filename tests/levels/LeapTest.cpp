// In some levels the player leaps to the next cover and fires in flight.
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemDataSO.h"
#include "game/levels/moments/actions/Cutscene_JumpShot.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/loadout/PlayerEquipmentLoader.h"
#include "game/ui/controls/PlayerControllsUI.h"
#include "tests/levels/PlayedGame.h"

namespace {

// Plays a level up to its leap and counts the shots that the given gun fires before the leap ends.
// The automated player brings the game there, and then the test presses the shoot button itself.
// The magazine is emptied at the start of the leap, so any shot counted was fired without a loaded
// bullet.
class LeapTest : public PlayedGameTest {
protected:
    int CountShots(const std::string& level, const char* gun) {
        StartLevel(level);
        const PlayerHumanoid& player = *The<PlayerHumanoid>;
        HumanoidEquipController& hands = *player.Controlled->EquipController;
        hands.ForceHideWeapon(false);
        player.EquipmentLoader->LoadFromItemData(0, Content::Find<ItemDataSO>(gun), true);
        hands.ForceSelectWeapon(0);
        LetTheAutomatedPlayerPlay(true);
        Ref<Cutscene_JumpShot> leap = World::Find<Cutscene_JumpShot>(Inactive::Include);
        // An EXPECT, since ASSERT_TRUE can't stand in a function that returns a value.
        EXPECT_TRUE(Until(200, [&] { return leap->IsRunning(); }));
        player.Controlled->WeaponController->Context.Reloadable->Bullets = 0;
        Ref<Weapon> held = hands.SelectedWeapon();
        held->ShootOnlyAtDamageable = false;
        int shots = 0;
        held->ShootEvent.Add(held.Get(), [&] { ++shots; });
        Until(20, [&] {
            The<PlayerControllsUI>->DownShootButton();
            return !leap->IsRunning();
        });
        // The handler refers to the local shots, so it has to go before this function returns.
        held->ShootEvent.RemoveAll(held.Get());
        Logged();  // drops the warning about the cheat
        return shots;
    }
};

TEST_F(LeapTest, HeHasTimeToFireAndNeedsNoBullets) {
    EXPECT_GT(CountShots("37", "weapons/doorman/doorman"), 0);
    EXPECT_GT(CountShots("41", "weapons/twin_bell/twin_bell"), 0);
}

}  // namespace
