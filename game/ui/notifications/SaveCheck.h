// Warns before the services start if the player's progress can't be saved.
#pragma once
#include "game/ui/notifications/SaveNotice.h"

class SaveCheck : public SaveNotice {
    COMPONENT(SaveCheck, SaveNotice)
public:
    Hook<> DoneEvent;  // saving works, or the player goes on anyway
    void OnStarted() override;
    void OnFrame() override {}
};
