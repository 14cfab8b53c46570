#include "game/enemies/soldier/BotInput.h"

DESCRIBE(BotInput) {}
