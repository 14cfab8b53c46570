// What a person, or a machine that tests the game, asks of the program on its command line.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace eng {

struct Options {
    std::string Scene;        // begin there; none: the game's first scene
    std::string Level, Show;  // a level, or a template of the interface, to be tried alone
    bool NoWindow = false, Offscreen = false;
    int Width = 1280, Height = 720;
    int Notch = 0;        // pixels at each side that a phone's camera hides
    std::string Quality;  // "low", "high", or none: what fits the machine
    bool Fast = false;
    double Seconds = 0;   // of game time; 0: until the player ends it
    int Auto = 0;         // levels that the automated player has to win
    bool Cheats = false;  // he can't lose
    uint64_t Seed = 0;    // 0: another game every time, but with Fast always the same
    std::string Saves;    // folder; none: the system's usual place
    struct Shot {
        double Seconds;
        std::string File;
    };
    std::vector<Shot> Shots;  // by time
    std::string Report, Views, Walk, Record, Services;
    std::string Link;  // the address that the system opened the program with
    bool Check = false;
    bool Help = false;

    bool DrawsNothing() const { return NoWindow || Check; }
};

// Throws std::invalid_argument with a sentence that names the first fault.
Options ParseOptions(int count, const char* const* arguments);

// A line for each option.
const char* DescribeOptions();

}  // namespace eng
