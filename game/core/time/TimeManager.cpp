#include "game/core/time/TimeManager.h"

#include "engine/core/time/Clock.h"
#include "game/core/Services.h"
#include "game/core/time/network/NetworkClock.h"

namespace Zemko::TimeManagement {

int64_t TimeManager::TimeUtc() {
    return int64_t(std::floor(Clock::Utc()));
}
int64_t TimeManager::TimeUtcMillis() {
    return int64_t(std::floor(Clock::Utc() * 1000));
}

bool TimeManager::IsOnlineTimeExist() {
    return The<NetworkClock> && The<NetworkClock>->IsActual();
}

// ---- Texts
std::string TimeManager::TwoDigits(int64_t number) {
    return {char('0' + number / 10 % 10), char('0' + number % 10)};
}
static std::string Join(int64_t seconds, const char* hours, const char* minutes, const char* end) {
    std::string text = TimeManager::TwoDigits(seconds % 60) + end;
    if (seconds >= 60) text = TimeManager::TwoDigits(seconds / 60 % 60) + minutes + text;
    if (seconds >= 3600) text = TimeManager::TwoDigits(seconds / 3600 % 24) + hours + text;
    return text;
}

std::string TimeUtils::SecondsToClockString(int64_t seconds) {
    return Join(std::max<int64_t>(seconds, 0), ":", ":", "");
}
std::string TimeUtils::SecondsToStringTime(int64_t seconds) {
    return Join(std::max<int64_t>(seconds, 0), "h ", "m ", "s");
}

std::string TimeManager::GetTimeLeftString(int64_t currentTime, int64_t timeEnd) {
    int64_t left = std::max<int64_t>(timeEnd - currentTime, 0), days = left / 86400;
    std::string clock =
        TwoDigits(left / 3600 % 24) + ":" + TwoDigits(left / 60 % 60) + ":" + TwoDigits(left % 60);
    return days > 0 ? std::to_string(days) + " day, " + clock : clock;
}

}  // namespace Zemko::TimeManagement
