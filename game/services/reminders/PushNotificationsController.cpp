/*
 * Stands between the game and the platform's notification handler. Initialize creates the handler,
 * RequestPermissionIE asks the player, and RunNotifications sets IsRun once both have succeeded.
 * Calls that come too early log a line or do nothing.
 */
#include "game/services/reminders/PushNotificationsController.h"

#include "game/services/reminders/PushNotificationsAndroid.h"

DESCRIBE(PushNotificationsController) {
    METHODS(ClearAllNotifications);
}

void PushNotificationsController::Initialize() {
    if (IsInitialized) return;
    _platformHandler = std::make_shared<PushNotificationsAndroid>();
    IsInitialized = true;
}

Routine PushNotificationsController::RequestPermissionIE() {
    // The local copy keeps the handler alive while the routine is suspended, even if this
    // component is gone by then.
    std::shared_ptr<IPushNotificationsPlatform> handler = _platformHandler;
    if (handler) co_await handler->RequestPermissionIE();
}
bool PushNotificationsController::IsPermissionGranted() const {
    return _platformHandler && _platformHandler->IsPermissionGranted();
}

void PushNotificationsController::RunNotifications() {
    if (IsRun) return;
    if (!IsInitialized) return LogInfo("Push: Not initialized");
    if (!IsPermissionGranted()) return LogInfo("Push: Permission not granted");
    _platformHandler->Run();
    IsRun = true;
    LogInfo("Push: Running");
}

void PushNotificationsController::ScheduleNotification(Ref<PushNotificationDataSO> pushData, int64_t fireTime,
                                                       const std::string& payload, bool repeats) {
    // A granted permission also proves that the handler exists, so it needs no check of its own.
    if (pushData && IsPermissionGranted())
        _platformHandler->ScheduleNotification(*pushData, fireTime, payload, repeats);
}
void PushNotificationsController::ClearAllNotifications() {
    if (IsInitialized) _platformHandler->ClearAllNotifications();
}
