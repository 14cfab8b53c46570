#include "engine/program/Options.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

#include "engine/core/Format.h"

namespace eng {
namespace {

template <class T>
T Number(std::string_view option, std::string_view text, T least, T greatest) {
    T value{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    bool whole = error == std::errc() && end == text.data() + text.size();
    if (!whole || !(value >= least && value <= greatest))
        throw std::invalid_argument(
            Format("{0} takes a number from {1} to {2}, not \"{3}\"", option, least, greatest, text));
    return value;
}

Options::Shot ReadShot(std::string_view text) {
    size_t sign = text.find('=');
    if (sign == text.npos || sign + 1 == text.size())
        throw std::invalid_argument(Format("--shot takes SECONDS=FILE.png, not \"{0}\"", text));
    return {Number("--shot", text.substr(0, sign), 0.0, 1e6), std::string(text.substr(sign + 1))};
}

void ReadSize(std::string_view text, Options& options) {
    size_t sign = text.find('x');
    if (sign == text.npos)
        throw std::invalid_argument(Format("--size takes WIDTHxHEIGHT, not \"{0}\"", text));
    options.Width = Number("--size", text.substr(0, sign), 16, 8192);
    options.Height = Number("--size", text.substr(sign + 1), 16, 8192);
}

}  // namespace

Options ParseOptions(int count, const char* const* arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        std::string_view option = arguments[i];
        auto value = [&]() -> std::string_view {
            if (++i < count) return arguments[i];
            throw std::invalid_argument(Format("{0} needs a value", option));
        };
        if (option == "--scene") options.Scene = value();
        else if (option == "--level") options.Level = value();
        else if (option == "--show") options.Show = value();
        else if (option == "--no-window") options.NoWindow = true;
        else if (option == "--offscreen") options.Offscreen = true;
        else if (option == "--size") ReadSize(value(), options);
        else if (option == "--notch") options.Notch = Number(option, value(), 0, 1000);
        else if (option == "--quality") options.Quality = value();
        else if (option == "--fast") options.Fast = true;
        else if (option == "--seconds") options.Seconds = Number(option, value(), 0.001, 1e9);
        else if (option == "--auto") options.Auto = Number(option, value(), 1, 1000000);
        else if (option == "--cheats") options.Cheats = true;
        else if (option == "--seed") options.Seed = Number<uint64_t>(option, value(), 1, UINT64_MAX);
        else if (option == "--saves") options.Saves = value();
        else if (option == "--shot") options.Shots.push_back(ReadShot(value()));
        else if (option == "--report") options.Report = value();
        else if (option == "--views") options.Views = value();
        else if (option == "--walk") options.Walk = value();
        else if (option == "--record") options.Record = value();
        else if (option == "--services") options.Services = value();
        else if (option == "--check") options.Check = true;
        else if (option == "--help") options.Help = true;
        else if (option.find("://") != option.npos) options.Link = option;
        else throw std::invalid_argument(Format("there is no option {0}", option));
    }
    if (!options.Quality.empty() && options.Quality != "low" && options.Quality != "high")
        throw std::invalid_argument(Format("--quality is low or high, not \"{0}\"", options.Quality));
    std::stable_sort(options.Shots.begin(), options.Shots.end(),
                     [](const auto& a, const auto& b) { return a.Seconds < b.Seconds; });
    return options;
}

const char* DescribeOptions() {
    return R"(  --scene NAME          begin there instead of in the first scene
  --level NAME          play that level, with gear that suits it: "10 Toll Gate" or 10; nothing is saved
  --show TEMPLATE       show that page or dialog: ui/dialogs/options; nothing is saved
  --no-window           no picture and no sound: logic only
  --offscreen           draw without a display
  --size WxH            the picture's size, 1280x720 if not given
  --notch N             a phone's camera hides so many pixels at the left; nothing to press there, nor at the right
  --quality low|high    the picture's quality
  --fast                steps of 1/60 s as fast as they go; the same seed gives the same game
  --seconds N           end after N seconds of game time
  --auto N              the automated player plays until N levels are won
  --cheats              ... and he can't lose; the first thing that no player may meet ends the run
  --seed N              where the random numbers start
  --saves FOLDER        where the player's files lie
  --shot SECONDS=FILE   write a picture (PNG) at that game time; may be given several times
  --report FILE         write the run's figures (JSON) at the end
  --views FILE          write how well the fights are seen, a line each quarter of a second
  --walk FILE           press and picture what the file says: game/autoplayer/PageWalk.h
  --record FILE         write every call to an outside service, a line each
  --services FILE       how outside services answer, a line each: "ads.show fail"
  --check               load all content, print every fault, and end
  --help                print this
  ADDRESS               a link that opens the game, as "ninewells://shop"
)";
}

}  // namespace eng
