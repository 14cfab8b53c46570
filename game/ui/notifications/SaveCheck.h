// Before the services start: what the player does from here on would be lost.
#pragma once
#include "game/ui/notifications/SaveNotice.h"

class SaveCheck : public SaveNotice {
    COMPONENT(SaveCheck, SaveNotice)
public:
    Hook<> DoneEvent;  // all is well, or the player goes on all the same
    void OnStarted() override;
    void OnFrame() override {}
};
