// System notifications that appear while the game is closed.
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace platform {

enum class PermissionStatus {
    NotRequested,
    Allowed,
    Denied,
    DeniedDontAskAgain,
    RequestPending,
    NotificationsBlockedForApp
};

struct NotificationChannel {
    std::string Id, Name, Description;
    bool Lights = true, Vibration = true, Badge = false;
};

struct ScheduledNotification {
    std::string Title, Text;
    int64_t FireTime = 0;  // Unix seconds
    std::string IntentData;
    int64_t RepeatInterval = 0;  // seconds; 0: once
    std::string SmallIcon, LargeIcon;
};

class INotificationCenter {
public:
    virtual ~INotificationCenter() = default;
    virtual void RequestPermission() = 0;
    virtual PermissionStatus Permission() const = 0;
    virtual bool HasChannel(const std::string& id) const = 0;
    virtual void RegisterChannel(const NotificationChannel&) = 0;
    virtual bool IsKnown(int id) const = 0;  // scheduled or shown
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
    virtual void Send(int id, const std::string& channel, const ScheduledNotification&) = 0;
    std::function<void(const ScheduledNotification&)> Received;  // called when one comes while the game runs

    // Keeps them for this run only and writes each into the record: a desktop can't wake a closed program.
    static std::shared_ptr<INotificationCenter> MakeLocal();
};

}  // namespace platform
