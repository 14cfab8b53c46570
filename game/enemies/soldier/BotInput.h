// Tells bots' wishes from those of the player.
#pragma once
#include "game/characters/Humanoid.h"

class BotInput : public HumanoidInput {
    COMPONENT(BotInput, HumanoidInput)
};
