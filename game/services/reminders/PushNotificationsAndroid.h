// Reminders through a system that has notification channels and permissions.
#pragma once

class PushNotificationDataSO;

class IPushNotificationsPlatform : public Object {
public:
    virtual bool IsPermissionGranted() const = 0;
    virtual bool IsRunning() const = 0;
    virtual void Run() = 0;
    virtual Routine RequestPermissionIE() = 0;
    virtual void ClearAllNotifications() = 0;
    virtual void ScheduleNotification(const PushNotificationDataSO&, int64_t fireTime,
                                      const std::string& payload, bool repeats) = 0;
};

class PushNotificationsAndroid : public IPushNotificationsPlatform {
public:
    static constexpr const char* NotificationChannelId = "default_channel";
    static constexpr double PermissionRequestTimeout = 15;  // seconds of real time

    bool IsPermissionGranted() const override { return _isPermissionGranted; }
    bool IsRunning() const override { return _isRunning; }
    void Run() override;
    Routine RequestPermissionIE() override;
    void ClearAllNotifications() override;
    void ScheduleNotification(const PushNotificationDataSO&, int64_t fireTime, const std::string& payload,
                              bool repeats) override;

    // Gives the same number for the same text, 0 to 2147483647. Throws for an empty text.
    static int GetStableId(const std::string& value);

private:
    bool _isPermissionGranted = false, _isRunning = false;
};
