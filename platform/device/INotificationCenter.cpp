/*
 * Plays the part of the system's notifications in memory: a permission, a set of channels and the
 * scheduled notifications by id. Requests are noted in the service record. The permission's answer
 * and the due notifications come through Later, which calls back into this object.
 */
#include "platform/device/INotificationCenter.h"

#include <map>
#include <set>

#include "engine/core/describe/Describe.h"
#include "engine/core/time/Clock.h"
#include "platform/Later.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"

namespace platform {
ENUM(PermissionStatus, NotRequested, Allowed, Denied, DeniedDontAskAgain, RequestPending,
     NotificationsBlockedForApp)

namespace {

class LocalNotifications final : public INotificationCenter {
public:
    void RequestPermission() override {
        ServiceRecord::Note("notifications", "requestPermission");
        _permission = PermissionStatus::RequestPending;
        std::string answer = ServiceScript::Answer("notifications.permission", "Allowed");
        // The status then stays at RequestPending, as with a player who leaves the question open.
        if (answer == "never") return;
        Later([this, answer] {
            // The scripted text is compared with the names of the enum's values: "Denied" gives
            // Denied, and a text that matches none leaves RequestPending.
            for (auto& [name, number] : eng::Described<PermissionStatus>::kItems)
                if (answer == name) _permission = PermissionStatus(number);
        });
    }
    PermissionStatus Permission() const override { return _permission; }
    bool HasChannel(const std::string& id) const override { return _channels.contains(id); }
    void RegisterChannel(const NotificationChannel& channel) override {
        ServiceRecord::Note("notifications", "registerChannel", {channel.Id});
        _channels.insert(channel.Id);
    }
    bool IsKnown(int id) const override { return _scheduled.contains(id); }
    void Cancel(int id) override {
        ServiceRecord::Note("notifications", "cancel", {std::to_string(id)});
        _scheduled.erase(id);
    }
    void CancelAll() override {
        ServiceRecord::Note("notifications", "cancelAll");
        _scheduled.clear();
    }
    void Send(int id, const std::string& channel, const ScheduledNotification& notification) override {
        ServiceRecord::Note(
            "notifications", "schedule",
            {std::to_string(id), channel, notification.Title, std::to_string(notification.FireTime)});
        _scheduled[id] = notification;
        // The delay is in seconds: a FireTime of 1060 at time 1000 gives 60.
        Later(double(notification.FireTime) - eng::Clock::Utc(), [this, id, time = notification.FireTime] {
            auto due = _scheduled.find(id);
            // Nothing takes back a call given to Later, so it checks here whether it still holds.
            // If id 7 is sent for 1000 and then again for 2000, the first call finds 2000 and does
            // nothing; after Cancel it finds no entry. The entry stays after Received, so IsKnown
            // also covers what was shown.
            if (due != _scheduled.end() && due->second.FireTime == time && Received) Received(due->second);
        });
    }

private:
    PermissionStatus _permission = PermissionStatus::NotRequested;
    std::set<std::string> _channels;
    std::map<int, ScheduledNotification> _scheduled;
};

}  // namespace

std::shared_ptr<INotificationCenter> INotificationCenter::MakeLocal() {
    return std::make_shared<LocalNotifications>();
}

}  // namespace platform
