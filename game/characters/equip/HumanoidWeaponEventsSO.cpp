/*
 * Registers the names of the clip events as fields of the asset.
 */
#include "game/characters/equip/HumanoidWeaponEventsSO.h"

DESCRIBE(HumanoidWeaponEventsSO) {
    FIELDS(ReloadStart_Event, ReloadDump_Event, ReloadTake_Event, ReloadPut_Event, ShutterReload_Event,
           ReloadEnd_Event, Throw_Event);
}
