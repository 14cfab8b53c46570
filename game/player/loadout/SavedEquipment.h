#pragma once
#include "game/player/PlayerEquipment.h"

// What the player owns and wears; none where a scene runs without the game's services.
Ref<PlayerEquipment> SavedEquipment();
