// The text of a reminder.
#pragma once

class PushNotificationDataSO : public Asset {
    ASSET(PushNotificationDataSO, Asset)
public:
    std::string Key, Title, Message, Subtitle, IconSmall, IconLarge;
};
