// Reminds the player of the game on the next evening, unless they have played before then.
#pragma once
#include "game/services/reminders/PushNotificationDataSO.h"
#include "game/services/reminders/PushNotificationsController.h"

class NextDayPushes : public Component {
    COMPONENT(NextDayPushes, Component)
public:
    Ref<PushNotificationsController> Notifications;
    int PushHour = 20;                                  // local time
    bool DevMode = false;                               // true: the reminder comes in two minutes
    std::vector<Ref<PushNotificationDataSO>> PushList;  // one of them is chosen at random

    void Clear();
    bool TryRegister();  // works once a run

    // When the reminder comes, in Unix seconds.
    static int64_t GetFireTime(int64_t now, int pushHour);

private:
    void Register();

    bool _isRegistered = false;
};
