/*
 * Lists the speed, cheat and skipping settings as described fields.
 */
#include "game/autoplayer/AutoPlayerConfigSO.h"

DESCRIBE(AutoPlayerConfigSO) {
    FIELDS(LevelTimeScale, OverHealth, SuperWeapon, SkipAds, SkipReward);
}
