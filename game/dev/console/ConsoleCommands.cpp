/*
 * Adds the commands group by group, which is also the order in which hints list them.
 */
#include "game/dev/console/ConsoleCommands.h"

#include "game/dev/console/EnergySystem_ConsoleCommands.h"

void ConsoleCommands::Register() {
    RegisterApplication();
    RegisterTutorials();
    RegisterUserData();
    RegisterPurchases();
    RegisterLocations();
    RegisterGame();
    RegisterBattlePass();
    EnergySystem_ConsoleCommands::Register();
}
