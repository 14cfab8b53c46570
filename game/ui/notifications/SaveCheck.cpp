#include "game/ui/notifications/SaveCheck.h"

#include "engine/storage/Preferences.h"
#include "platform/device/Device.h"

DESCRIBE(SaveCheck) {
    FIELDS(DoneEvent);
}

void SaveCheck::OnStarted() {
    Preferences::Flush();
    Preferences::Settle();
    bool isSeen = platform::Device::Get().IsAttended;
    if (Preferences::Fault().empty() || !isSeen) return DoneEvent.Invoke();
    RequestFocus([this] { DoneEvent.Invoke(); });
}
