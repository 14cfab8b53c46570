// A reminder: its words, and when it comes.
#pragma once

class PushNotificationDataSO : public Asset {
    ASSET(PushNotificationDataSO, Asset)
public:
    std::string Key, Title, Message, Subtitle, IconSmall, IconLarge;
};
