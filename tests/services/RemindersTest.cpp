#include <ctime>

#include "platform/ServiceRecord.h"
#include "tests/StartedGame.h"

namespace {

using RemindersTest = StartedGameTest;

TEST_F(RemindersTest, WhoLeavesTheGameIsRemindedOnceOnTheNextEvening) {
    Start();
    for (bool focused : {false, true, false}) World::SetFocused(focused);
    std::vector<std::string> reminders;
    for (const std::string& call : platform::ServiceRecord::Take())
        if (call.starts_with("notifications schedule")) reminders.push_back(call);
    ASSERT_EQ(reminders.size(), 1u);
    std::time_t now = std::time(nullptr), due = std::stoll(reminders[0].substr(reminders[0].rfind(' ')));
    EXPECT_EQ(std::localtime(&due)->tm_hour, 19);
    EXPECT_GT(due, now + 17 * 3600);
}

}  // namespace
