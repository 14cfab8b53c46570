/*
 * Supplies IdleBotBase with the soldier found beside it, looked up anew on each call.
 */
#include "game/enemies/simple/calm/BotStartIdle.h"

#include "game/enemies/simple/SimpleBot.h"

DESCRIBE(BotStartIdle) {}

Ref<SimpleBot> BotStartIdle::Target() const {
    return Obj().GetComponent<SimpleBot>();
}
