// What a player or an automated test asks of the program on the command line.
#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace eng {

struct Options {
    std::string Scene;  // the scene to begin with; empty: the game's first one
    bool NoWindow = false, Offscreen = false;
    int Width = 1280, Height = 720;
    int Notch = 0;        // pixels at each side that a phone's camera hides
    std::string Quality;  // "low", "high", or empty: what suits the machine
    bool Fast = false;
    double Seconds = 0;  // of game time; 0: until the player ends it
    uint64_t Seed = 0;   // 0: random, but with Fast or Offscreen always the same
    std::string Saves;   // folder; empty: the system's usual place
    struct Shot {
        double Seconds;
        std::string File;
    };
    std::vector<Shot> Shots;  // in the order of their times
    std::string Report;
    std::string Link;  // the address that the system opened the program with
    bool Check = false;
    bool Help = false;

    // ---- Set by the game's own options
    bool IsTrial = false;        // leaves the player's progress alone, unless Saves names another folder
    bool PlaysItself = false;    // there is no player
    bool TakesPictures = false;  // also without Shots

    bool DrawsNothing() const { return NoWindow || Check; }
};

// An option as --help shows it, and where its value goes. A game adds its own to the program's:
//     {"--level NAME", "play that level", Into(level)}
struct Option {
    std::string Usage;  // an option of one word takes no value; ADDRESS takes all links
    std::string Help;
    std::function<void(std::string_view)> Read;  // throws std::invalid_argument: "takes a number ..."
};

std::vector<Option> ProgramOptions(Options&);

std::function<void(std::string_view)> Into(std::string&);
std::function<void(std::string_view)> Into(bool&);  // true if the option is given
std::function<void(std::string_view)> Into(int&, int least, int greatest);
std::function<void(std::string_view)> Into(double&, double least, double greatest);

// Throws std::invalid_argument with a sentence that names the first fault.
void ReadOptions(int count, const char* const* arguments, const std::vector<Option>&);

// A line for each option.
std::string DescribeOptions(const std::vector<Option>&);

}  // namespace eng
