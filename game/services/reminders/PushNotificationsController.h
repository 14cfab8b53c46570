// Reminders through the system's notifications: asks for the permission, then schedules them.
#pragma once

class IPushNotificationsPlatform;
class PushNotificationDataSO;

class PushNotificationsController : public Component {
    COMPONENT(PushNotificationsController, Component)
public:
    // Initialize sets the first, RunNotifications the second; no method here sets either back to
    // false.
    bool IsInitialized = false, IsRun = false;

    void Initialize();
    Routine RequestPermissionIE();
    void RunNotifications();
    bool IsPermissionGranted() const;
    void ScheduleNotification(Ref<PushNotificationDataSO>, int64_t fireTime, const std::string& payload,
                              bool repeats);
    void ClearAllNotifications();

private:
    // Null until Initialize has run. A shared_ptr can hold the type while it is only
    // forward-declared.
    std::shared_ptr<IPushNotificationsPlatform> _platformHandler;
};
