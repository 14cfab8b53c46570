// The commands of the developers' console. Handlers without a command are for code and tests.
#pragma once

class ConsoleCommands {
public:
    static void Register();

    // ---- Cheats in the running level; outside of a level they do nothing
    static void SuperWeapon();  // the first weapon kills at once and never runs dry
    static void Overheal();     // a hundred lives

    // ---- The save as a text, encrypted with the console's pass phrase
    static inline PerRun<std::string> PassPhrase;
    static void GetUserData();
    static void SetUserData(std::string data);  // throws, and changes nothing, unless it holds a save

    static void SetOpenLocation(int index, bool isOpen);

    static void ItemAdd(std::string key, int count);
    static void ItemBuy(std::string key);
    static void WeaponResetUpgrades(std::string key);
    static void ShowOffer(std::string name);

private:
    static void RegisterApplication();
    static void RegisterTutorials();
    static void RegisterUserData();
    static void RegisterPurchases();
    static void RegisterLocations();
    static void RegisterGame();
    static void RegisterBattlePass();
};
