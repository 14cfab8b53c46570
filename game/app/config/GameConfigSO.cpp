#include "game/app/config/GameConfigSO.h"

#include "game/levels/campaign/LocationsDataSO.h"

DESCRIBE(GameConfigSO) {
    FIELDS(TargetFPS, LocationsData, LevelCountForUnlockMenu, LevelCountForReturnToMenu);
}
