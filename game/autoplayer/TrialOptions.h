// The game's own command line options, for developers and automated tests, and the run that follows them.
#pragma once
#include "engine/program/Program.h"

class TrialOptions {
public:
    std::vector<Option> OwnOptions();
    void Prepare(Options&);  // once all are read: derives the program's options from them
    void PrepareServices();  // the outside services, before their first call
    void Begin(Program&);    // before its first scene

private:
    bool HasSucceeded(const Program&) const;

    std::string _level, _show;  // a level, or a template of the interface, to try on its own
    int _wins = 0;              // levels that the automated player has to win
    bool _cheats = false;       // the automated player can't lose
    bool _isForgotten = false;  // nothing of this run is saved
    std::string _views, _walk, _record, _services;
};
