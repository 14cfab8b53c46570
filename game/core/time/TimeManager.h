// The clocks for everything that continues while the game is closed: cooldowns, offers, daily resets.
#pragma once

namespace Zemko::TimeManagement {

struct TimeManager {
    static int64_t TimeUtc();  // the device's clock, Unix seconds
    static int64_t TimeUtcMillis();
    // A stored time that is more than a day ahead comes from a wrong clock. Whatever is counted from it has
    // run out.
    static bool IsFromWrongClock(int64_t moment, int64_t now = TimeUtc()) {
        constexpr int64_t kDay = 24 * 60 * 60;
        return moment > now + kDay;
    }

    static bool IsOnlineTimeExist();

    static std::string GetTimeLeftString(int64_t currentTime, int64_t timeEnd);  // "1 day, 01:01:01"
    static std::string TwoDigits(int64_t number);                                // "07"
};

struct TimeUtils {
    static std::string SecondsToClockString(int64_t seconds);  // "05", "01:05", "01:00:05"; days wrap
    static std::string SecondsToStringTime(int64_t seconds);   // "05s", "01m 05s", "01h 00m 05s"
};

}  // namespace Zemko::TimeManagement
