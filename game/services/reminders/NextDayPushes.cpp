/*
 * Schedules one reminder for the next day through the notifications controller. TryRegister does
 * nothing while _isRegistered is set; Clear cancels the notifications and resets that flag, so a
 * new one can be registered.
 */
#include "game/services/reminders/NextDayPushes.h"

#include <ctime>

#include "engine/math/Random.h"
#include "game/core/time/TimeManager.h"

DESCRIBE(NextDayPushes) {
    FIELDS(Notifications, PushHour, DevMode, PushList);
}

void NextDayPushes::Clear() {
    if (Notifications) Notifications->ClearAllNotifications();
    _isRegistered = false;
}

bool NextDayPushes::TryRegister() {
    if (_isRegistered) return false;
    Register();
    return _isRegistered;
}

// Works on the local calendar, and mktime normalises a day past the month's end: 32 January
// becomes 1 February. With pushHour 20, a call at 01:00 on the 5th gives 20:00 on the 6th.
int64_t NextDayPushes::GetFireTime(int64_t now, int pushHour) {
    std::time_t time = now;
    std::tm day = *std::localtime(&time);
    day.tm_mday += 1;
    day.tm_hour = pushHour;
    day.tm_min = day.tm_sec = 0;
    day.tm_isdst = -1;  // let mktime find out whether summer time applies on that day
    return std::mktime(&day);
}

void NextDayPushes::Register() {
    if (!Notifications || !Notifications->IsRun || !Notifications->IsPermissionGranted() || PushList.empty())
        return;
    Ref<PushNotificationDataSO> push = PushList[size_t(Random::Range(0, int(PushList.size())))];
    int64_t now = Zemko::TimeManagement::TimeManager::TimeUtc();
    Notifications->ScheduleNotification(push, DevMode ? now + 120 : GetFireTime(now, PushHour), "", false);
    // Reached only past the checks above, so a try made before the permission is granted can be
    // repeated.
    _isRegistered = true;
}
