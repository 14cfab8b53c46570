/*
 * Turns command line arguments into values through a table of options that also yields the help
 * page. Each option has a reader that writes straight into a variable of the caller, so these
 * variables must outlive the table. ReadOptions finds an option by the first word of its usage
 * text and passes the argument to its reader. A reader throws only the end of a sentence, and
 * ReadOptions puts the option's name before it.
 */
#include "engine/program/Options.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/text/Format.h"
#include "engine/core/text/ParseNumber.h"

namespace eng {

// ---- Values
template <class T>
static T Number(std::string_view text, T least, T greatest) {
    std::optional<T> value = ParseNumber<T>(text);
    // Asks whether the value is inside and negates that, so NaN, which fails both comparisons, is
    // refused too.
    if (!value || !(*value >= least && *value <= greatest))
        throw std::invalid_argument(
            Format("takes a number from {0} to {1}, not \"{2}\"", least, greatest, text));
    return *value;
}

std::function<void(std::string_view)> Into(std::string& place) {
    return [&place](std::string_view text) { place = text; };
}
std::function<void(std::string_view)> Into(bool& place) {
    return [&place](std::string_view) { place = true; };
}
std::function<void(std::string_view)> Into(int& place, int least, int greatest) {
    // The limits are copied because they end with this call; only the place is held by reference.
    return [=, &place](std::string_view text) { place = Number(text, least, greatest); };
}
std::function<void(std::string_view)> Into(double& place, double least, double greatest) {
    return [=, &place](std::string_view text) { place = Number(text, least, greatest); };
}

// ---- The program's own
static void ReadShot(std::string_view text, std::vector<Options::Shot>& shots) {
    // The first sign divides, so a file name may contain more of them: "2.5=a=b.png" is a=b.png at
    // 2.5 seconds.
    size_t sign = text.find('=');
    if (sign == text.npos || sign + 1 == text.size())
        throw std::invalid_argument(Format("takes SECONDS=FILE.png, not \"{0}\"", text));
    Options::Shot shot{Number(text.substr(0, sign), 0.0, 1e6), std::string(text.substr(sign + 1))};
    auto isLater = [](const Options::Shot& a, const Options::Shot& b) { return a.Seconds < b.Seconds; };
    // Keeps the list sorted, as the program walks through it with a single index. Shots of equal
    // time stay in the order given: a second shot for 1 joins 1, 3 between the two.
    shots.insert(std::upper_bound(shots.begin(), shots.end(), shot, isLater), shot);
}

static void ReadSize(std::string_view text, Options& options) {
    size_t sign = text.find('x');
    if (sign == text.npos) throw std::invalid_argument(Format("takes WIDTHxHEIGHT, not \"{0}\"", text));
    options.Width = Number(text.substr(0, sign), 16, 8192);
    options.Height = Number(text.substr(sign + 1), 16, 8192);
}

static void ReadQuality(std::string_view text, Options& options) {
    if (text != "low" && text != "high")
        throw std::invalid_argument(Format("is low or high, not \"{0}\"", text));
    options.Quality = text;
}

std::vector<Option> ProgramOptions(Options& options) {
    return {
        {"--scene NAME", "begin in that scene of content/scenes", Into(options.Scene)},
        {"--no-window", "no picture and no sound: logic only", Into(options.NoWindow)},
        {"--offscreen", "draw without a display", Into(options.Offscreen)},
        {"--size WxH", "the picture's size, 1280x720 if not given",
         [&](std::string_view text) { ReadSize(text, options); }},
        {"--notch N",
         "a phone's camera hides so many pixels at the left; nothing to press there, nor at the right",
         Into(options.Notch, 0, 1000)},
        {"--quality low|high", "the picture's quality",
         [&](std::string_view text) { ReadQuality(text, options); }},
        {"--fast", "steps of 1/60 s as fast as they go; the same seed gives the same game",
         Into(options.Fast)},
        {"--seconds N", "end after N seconds of game time", Into(options.Seconds, 0.001, 1e9)},
        {"--seed N", "where the random numbers start",
         [&](std::string_view text) { options.Seed = Number<uint64_t>(text, 1, UINT64_MAX); }},
        {"--saves FOLDER", "where the player's files lie, in place of ~/.local/share", Into(options.Saves)},
        {"--shot SECONDS=FILE", "write a picture (PNG) at that game time; may be given several times",
         [&](std::string_view text) { ReadShot(text, options.Shots); }},
        {"--report FILE", "write the run's figures (JSON) at the end", Into(options.Report)},
        {"--check", "load all content, print every fault, and end", Into(options.Check)},
        {"--help", "print this", Into(options.Help)},
    };
}

// ---- The command line
static std::string_view NameOf(const Option& option) {
    // "--size WxH" gives "--size". Without a space, find returns npos and the whole text is the
    // name. The view points into the option's own string.
    return std::string_view(option.Usage).substr(0, option.Usage.find(' '));
}

void ReadOptions(int count, const char* const* arguments, const std::vector<Option>& options) {
    for (int i = 1; i < count; ++i) {
        std::string_view given = arguments[i];
        bool isLink = given.find("://") != given.npos;
        // Whatever contains "://" counts as a link and is looked up under this one name; a table
        // without such an entry refuses links.
        std::string_view name = isLink ? "ADDRESS" : given;
        auto option = std::find_if(options.begin(), options.end(),
                                   [&](const Option& known) { return NameOf(known) == name; });
        // The prefix test keeps the literal word ADDRESS from matching the entry for links.
        bool isKnown = option != options.end() && (isLink || given.starts_with("--"));
        if (!isKnown) throw std::invalid_argument(Format("there is no option {0}", given));
        // Text beyond the name in Usage means that a value follows. Then i moves on to it, and the
        // next argument is taken as the value even if it begins with dashes. Otherwise i stays, so
        // a switch's reader receives the option's name and ADDRESS the link itself.
        bool takesValue = option->Usage.size() > name.size();
        if (takesValue && ++i == count) throw std::invalid_argument(Format("{0} needs a value", name));
        try {
            option->Read(arguments[i]);
        } catch (const std::invalid_argument& error) {
            // Completes the sentence, for example: --notch takes a number from 0 to 1000, not "x".
            throw std::invalid_argument(Format("{0} {1}", name, error.what()));
        }
    }
}

std::string DescribeOptions(const std::vector<Option>& options) {
    constexpr size_t kColumn = 22;
    std::string page;
    for (const Option& option : options) {
        std::string usage = option.Usage;
        // Pads to the column but leaves at least one space: "--help" grows from 6 to 22
        // characters, a usage of 25 to 26, which pushes its help text to the right.
        usage.resize(std::max(usage.size() + 1, kColumn), ' ');
        page += "  " + usage + option.Help + "\n";
    }
    return page;
}

}  // namespace eng
