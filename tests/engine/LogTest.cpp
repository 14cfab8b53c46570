/*
 * Checks the recent lines kept in memory while four threads write and one reads, then the order,
 * level and text of the last ones.
 */
#include "engine/core/log/LogLines.h"

#include <thread>

#include "tests/Support.h"

namespace {

class LogTest : public GameTest {};

TEST_F(LogTest, TheLastLinesCanBeShownInTheProgram) {
    uint64_t before = LogLines::Count();
    std::vector<std::thread> writers;
    for (int writer = 0; writer < 4; ++writer)
        writers.emplace_back([] {
            for (int i = 0; i < 100; ++i) LogInfo("busy");
        });
    while (LogLines::Count() < before + 300) EXPECT_LE(LogLines::Recent(500).size(), LogLines::kKept);
    for (std::thread& writer : writers) writer.join();
    LogWarning("----Report----\nGold = {0}", 5);
    // 4 * 100 lines and the warning, which counts once despite its line break.
    EXPECT_EQ(LogLines::Count(), before + 401);
    auto last = LogLines::Recent(2);
    ASSERT_EQ(last.size(), 2u);
    EXPECT_EQ(last[0].Text, "busy");
    EXPECT_EQ(last[1].Text, "----Report----\nGold = 5");
    EXPECT_EQ(last[1].Level, LogLevel::Warning);
    EXPECT_EQ(Logged(), "----Report---- Gold = 5\n") << "the log itself has one line for each";
}

}  // namespace
