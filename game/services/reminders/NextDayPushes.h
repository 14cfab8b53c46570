// Reminds the player of the game on the next evening, unless he has played before.
#pragma once
#include "game/services/reminders/PushNotificationDataSO.h"
#include "game/services/reminders/PushNotificationsController.h"

class NextDayPushes : public Component {
    COMPONENT(NextDayPushes, Component)
public:
    Ref<PushNotificationsController> Notifications;
    int PushHour = 20;                                  // local time
    bool DevMode = false;                               // in two minutes instead
    std::vector<Ref<PushNotificationDataSO>> PushList;  // one of them, by chance

    void Clear();
    bool TryRegister();  // once a run

    // When it comes, in Unix seconds.
    static int64_t GetFireTime(int64_t now, int pushHour);

private:
    void Register();

    bool _isRegistered = false;
};
