// A type of its own, to tell a bot's input from the player's.
#pragma once
#include "game/characters/Humanoid.h"

class BotInput : public HumanoidInput {
    COMPONENT(BotInput, HumanoidInput)
};
