/*
 * Checks how a command line becomes an options struct. Parse joins the engine's own options with
 * two more that are bound to fields of the same struct, then has ReadOptions fill it. One test
 * reads a full line of valid arguments, the other expects an exception with an exact message for
 * each bad one.
 */
#include "engine/program/Options.h"
#include "tests/Support.h"

namespace {

struct Asked : eng::Options {
    int Levels = 0;
};

// Parses the engine's options and two that a game adds.
Asked Parse(std::vector<const char*> arguments) {
    Asked asked;
    // The entries write into fields of this very object, so it must stay in place until
    // ReadOptions is done; only then is it returned.
    std::vector<Option> known = ProgramOptions(asked);
    known.push_back({"--levels N", "play so many", Into(asked.Levels, 1, 9)});
    known.push_back({"ADDRESS", "a link", Into(asked.Link)});
    // Stands for the program's name, which comes first in argv and isn't read as an option.
    arguments.insert(arguments.begin(), "game");
    ReadOptions(int(arguments.size()), arguments.data(), known);
    return asked;
}

TEST(ProgramOptionsTest, ReadsWhatThePageSays) {
    Asked options =
        Parse({"--scene", "Yard", "--fast", "--levels", "3", "--size", "640x360", "--seconds", "2.5",
               "--shot", "2=b.png", "--shot", "1=a.png", "--seed", "7", "game://shop?a=1"});
    EXPECT_EQ(options.Scene, "Yard");
    EXPECT_TRUE(options.Fast);
    EXPECT_FALSE(options.Check);
    EXPECT_EQ(options.Levels, 3);
    EXPECT_EQ(options.Width, 640);
    EXPECT_EQ(options.Height, 360);
    EXPECT_EQ(options.Seconds, 2.5);
    EXPECT_EQ(options.Seed, 7u);
    EXPECT_EQ(options.Link, "game://shop?a=1");
    ASSERT_EQ(options.Shots.size(), 2u);
    EXPECT_EQ(options.Shots[0].File, "a.png");  // in the order of their time
}

TEST(ProgramOptionsTest, NamesTheFirstFault) {
    const std::pair<std::vector<const char*>, const char*> cases[] = {
        {{"--fats"}, "there is no option --fats"},
        {{"Yard"}, "there is no option Yard"},
        {{"--scene"}, "--scene needs a value"},
        {{"--seconds", "10s"}, "--seconds takes a number from 0.001 to 1e+09, not \"10s\""},
        {{"--seconds", "nan"}, "--seconds takes a number from 0.001 to 1e+09, not \"nan\""},
        {{"--levels", "0"}, "--levels takes a number from 1 to 9, not \"0\""},
        {{"ADDRESS"}, "there is no option ADDRESS"},
        {{"--size", "640"}, "--size takes WIDTHxHEIGHT, not \"640\""},
        {{"--size", "640x"}, "--size takes a number from 16 to 8192, not \"\""},
        {{"--shot", "now.png"}, "--shot takes SECONDS=FILE.png, not \"now.png\""},
        {{"--quality", "best"}, "--quality is low or high, not \"best\""},
    };
    for (auto& [arguments, fault] : cases) {
        try {
            Parse(arguments);
            // Reached only if nothing was thrown; without it an accepted fault would pass
            // unnoticed.
            ADD_FAILURE() << fault;
        } catch (const std::invalid_argument& error) {
            EXPECT_STREQ(error.what(), fault);
        }
    }
}

}  // namespace
