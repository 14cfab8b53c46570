// Keeps the simple soldier on its own object sitting, talking or on the phone until a shot or a blast wakes
// him.
#pragma once
#include "game/enemies/simple/calm/IdleBots.h"

class SimpleBot;

class BotStartIdle : public IdleBotBase {
    COMPONENT(BotStartIdle, IdleBotBase)
public:
    enum class StartIdleNames {  // those that soldiers have motions for
        None,
        IdleSit_1,
        IdleStay_1,
        IdleStay_Talk,
        IdleStay_Listen,
        Idle_Phone,
        Idle_Phone2
    };

protected:
    Ref<SimpleBot> Target() const override;
};
