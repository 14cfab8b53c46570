// What grows with real time.
#include "engine/storage/Preferences.h"
#include "game/economy/rewards/TimeItem.h"
#include "tests/Support.h"

namespace {

TEST_F(GameTest, ThingsGrowWithTheServersTimeUpToTheirLimit) {
    Place("+ Tank\n  TimeItem ItemKey=Coin CountMax=5");  // one every 30 seconds
    auto& coins = At<TimeItem>("Tank");
    using Type = TimeItem::TimeType;
    struct {
        Type type;
        int64_t time;
        int count;
    } cases[] = {{Type::OnlineTime, 1000, 0},  // the count begins
                 {Type::OnlineTime, 1095, 3},  // the remaining 5 seconds are kept
                 {Type::OnlineTimeBuffered, 1100, 3}, {Type::OfflineTime, 0, 3},
                 {Type::OnlineTime, 500, 3},  // a clock that goes back
                 {Type::OnlineTime, 1125, 4},         {Type::OnlineTime, 9000, 5}};
    for (auto& [type, time, count] : cases) {
        coins.OnTimeUpdate(type, time);
        EXPECT_EQ(coins.Count(), count) << time;
    }
    EXPECT_EQ(coins.GetAllItems(), 5);
    EXPECT_EQ(coins.Count(), 0);
    coins.OnTimeUpdate(Type::OnlineTime, 50000);  // taken offline: the time when it was full doesn't count
    EXPECT_EQ(coins.Count(), 0);
    coins.OnTimeUpdate(Type::OnlineTime, 50030);
    EXPECT_EQ(coins.GetAllItems(), 1);
    coins.ItemsPerHour = 4000;
    coins.OnTimeUpdate(Type::OnlineTime, 99999);
    EXPECT_EQ(coins.Count(), 0);
}

}  // namespace
