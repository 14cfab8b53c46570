#pragma once

class EnergySystem_ConsoleCommands {
public:
    static void Register();
    static void Add(int points);
    static void Remove(int points);  // nothing when there are not so many
    static void Reset();
};
