#pragma once

class EnergySystem_ConsoleCommands {
public:
    static void Register();
    static void Add(int points);
    static void Remove(int points);  // does nothing when there are too few
    static void Reset();
};
