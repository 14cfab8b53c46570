// Cheats change the running level, and only that.
#include "game/characters/Humanoid.h"
#include "game/characters/inventory/Inventory.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/player/health/PlayerHealth.h"
#include "game/weapons/guns/Weapon_Rifle.h"
#include "tests/Support.h"

namespace {

class CheatsTest : public GameTest {};

TEST_F(CheatsTest, TheyChangeThePlayerOfALevelAndAreLogged) {
    ConsoleCommands::Overheal();
    ConsoleCommands::SuperWeapon();
    EXPECT_EQ(Logged(), "") << "there is no level";
    Place(R"(
        + Level
          LevelManager Player=/Player
        + Player < characters/soldier/player
          + Gun < weapons/old_ticket/old_ticket
    )");
    auto& player = At<Humanoid>("Player");
    player.Inventory->SetToSlot(0, player.Obj().Child("Gun")->GetComponent<Weapon>(), true);
    ConsoleCommands::Overheal();
    ConsoleCommands::SuperWeapon();
    EXPECT_EQ(At<PlayerHealth>("Player").GetHealth(), 10000);
    EXPECT_EQ(player.Obj().GetComponentInChildren<Weapon_Rifle>()->Damage, 1000);
    EXPECT_EQ(Logged(), "Cheat: overheal\nCheat: superweapon\n");
}

}  // namespace
