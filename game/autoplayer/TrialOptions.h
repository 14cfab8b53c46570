// What developers, and machines that test the game, try with it: the game's own options, and the run that
// follows them.
#pragma once
#include "engine/program/Program.h"

class TrialOptions {
public:
    std::vector<Option> OwnOptions();
    void Prepare(Options&);  // once all are read: what they come to for the program
    void PrepareServices();  // the outside ones, before anybody calls them
    void Begin(Program&);    // before its first scene

private:
    bool HasSucceeded(const Program&) const;

    std::string _level, _show;  // a level, or a template of the interface, to be tried alone
    int _wins = 0;              // that the automated player has to reach
    bool _cheats = false;       // he can't lose
    bool _isForgotten = false;  // nothing of it is saved
    std::string _views, _walk, _record, _services;
};
