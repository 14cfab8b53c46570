#include "game/enemies/soldier/HBotPrefabSetSO.h"

DESCRIBE(HBotPrefabSetSO) {
    FIELDS(Prefabs);
}
