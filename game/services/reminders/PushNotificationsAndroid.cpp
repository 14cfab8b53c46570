/*
 * Drives the system's notification center: asks for the permission, registers the channel, then
 * sends, replaces and cancels reminders. The permission flag changes only in RequestPermissionIE,
 * so it stays false until that routine has received an answer. Reminders go out on the channel
 * that Run registers, so Run has to come before the first one.
 */
#include "game/services/reminders/PushNotificationsAndroid.h"

#include "engine/core/text/Text.h"
#include "engine/core/text/Utf16.h"
#include "engine/core/time/Clock.h"
#include "game/services/reminders/PushNotificationDataSO.h"
#include "platform/Service.h"
#include "platform/device/INotificationCenter.h"

using Center = platform::Service<platform::INotificationCenter>;
using platform::PermissionStatus;

Routine PushNotificationsAndroid::RequestPermissionIE() {
    Center::Get().RequestPermission();
    double end = Time::Real + PermissionRequestTimeout;
    // The answer is polled once a frame. If it is still pending at the deadline, the routine ends
    // and the flag keeps its earlier value.
    while (Center::Get().Permission() == PermissionStatus::RequestPending && Time::Real < end)
        co_await NextFrame{};
    PermissionStatus answer = Center::Get().Permission();
    if (answer == PermissionStatus::RequestPending) {
        LogWarning("Push: permission request timed out after {0} seconds", int(PermissionRequestTimeout));
        co_return;
    }
    _isPermissionGranted = answer == PermissionStatus::Allowed;
    // The answer's numeric value is the index, so the names must stay in the order of
    // PermissionStatus.
    static const char* const names[] = {"NotRequested",       "Allowed",        "Denied",
                                        "DeniedDontAskAgain", "RequestPending", "NotificationsBlockedForApp"};
    LogInfo("Push Request: {0}", names[int(answer)]);
}

void PushNotificationsAndroid::Run() {
    if (_isRunning) return;
    _isRunning = true;
    if (!Center::Get().HasChannel(NotificationChannelId))
        Center::Get().RegisterChannel({NotificationChannelId, "Default Channel", "General notifications"});
    // The handler captures nothing, so it doesn't depend on this object's lifetime.
    Center::Get().Received = [](const platform::ScheduledNotification& notification) {
        if (!notification.IntentData.empty()) LogInfo("Push: payload={0}", notification.IntentData);
    };
}
void PushNotificationsAndroid::ClearAllNotifications() {
    Center::Get().CancelAll();
    LogInfo("Push: Notifications removed");
}

void PushNotificationsAndroid::ScheduleNotification(const PushNotificationDataSO& data, int64_t fireTime,
                                                    const std::string& payload, bool repeats) {
    // A blank key stops here, because GetStableId would throw for it.
    if (IsBlank(data.Key)) return LogError("Push: identifier is null or empty");
    int id = GetStableId(data.Key);
    // The same key gives the same number, so a reminder already known under it is cancelled and
    // the new one takes its place.
    if (Center::Get().IsKnown(id)) Center::Get().Cancel(id);
    Center::Get().Send(
        id, NotificationChannelId,
        {data.Title, data.Message, fireTime, payload, repeats ? 86400 : 0, data.IconSmall, data.IconLarge});
    LogInfo("Уведомление '{0}' запланировано на {1} (ID: {2}, Повтор: {3}).", data.Title,
            Clock::LocalText(double(fireTime)), data.Key, repeats ? "True" : "False");
}

int PushNotificationsAndroid::GetStableId(const std::string& value) {
    if (IsBlank(value)) throw std::invalid_argument("Value is null or empty.");
    uint32_t hash = 2166136261;
    // The arithmetic is unsigned, so overflow wraps in a defined way and the result depends on
    // nothing but the text.
    for (char16_t unit : ToUtf16(value)) hash = (hash ^ unit) * 16777619;
    auto id = int32_t(hash);
    // A hash of 4294967295 becomes -1 and then 1. INT32_MIN has no positive counterpart in an int,
    // so it is mapped separately.
    return id == INT32_MIN ? INT32_MAX : std::abs(id);
}
