/*
 * Describes the text fields that make up a reminder asset.
 */
#include "game/services/reminders/PushNotificationDataSO.h"

DESCRIBE(PushNotificationDataSO) {
    FIELDS(Key, Title, Message, Subtitle, IconSmall, IconLarge);
}
