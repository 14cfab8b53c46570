/*
 * Changes the player's energy from the console. Each handler gets the system through Energy(),
 * which sees to it that the record has been read, and saves right after the change. Add and Remove
 * also pass a transaction marked "admin".
 */
#include "game/dev/console/EnergySystem_ConsoleCommands.h"

#include "game/core/Services.h"
#include "game/dev/console/CommandTable.h"
#include "game/economy/energy/EnergySystem.h"

using GamePurchases::TransactionData;

// Nothing in the game costs energy yet, so nobody else reads its record.
static Brimvale::Energy::EnergySystem& Energy() {
    auto& energy = *The<Brimvale::Energy::EnergySystem>;
    // Without this the handlers would change and save data that was never read. Later calls find
    // it done and skip it.
    if (!energy.IsInited) {
        LogWarning("the energy's record is read now: the game doesn't use it");
        energy.Init();
    }
    return energy;
}

void EnergySystem_ConsoleCommands::Add(int points) {
    auto transaction = TransactionData::CreateEarn("energy", "admin");
    Energy().Add(points, transaction);
    Energy().Save();
}
void EnergySystem_ConsoleCommands::Remove(int points) {
    auto transaction =
        TransactionData::CreateSpend("energy", "remove", TransactionData::SpendActions::buy, "admin");
    Energy().Remove(points, transaction);
    // Runs even when there were too few points and nothing was removed, as the outcome isn't
    // looked at.
    Energy().Save();
}
void EnergySystem_ConsoleCommands::Reset() {
    Energy().ResetData();
    Energy().Save();
}

void EnergySystem_ConsoleCommands::Register() {
    CommandTable::Add("energy.add", "Add Energy Points", &Add, {"points"});
    CommandTable::Add("energy.remove", "Remove Energy Points", &Remove, {"points"});
    CommandTable::Add("energy.reset", "Reset Energy Data", &Reset);
}
