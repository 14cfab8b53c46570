// Cheats for developers, in the running level. Nothing happens outside of one.
#pragma once

class ConsoleCommands {
public:
    static void SuperWeapon();  // the first weapon kills at once and never runs dry
    static void Overheal();     // a hundred lives
};
