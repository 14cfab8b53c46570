// The names of the events that animation clips raise during reloading and throwing.
#pragma once
#include "game/core/SoldierMotions.h"

class HumanoidWeaponEventsSO : public Asset {
    ASSET(HumanoidWeaponEventsSO, Asset)
public:
    SoldierClipEvent ReloadStart_Event = "reload_start", ReloadDump_Event = "reload_dump";
    SoldierClipEvent ReloadTake_Event = "reload_take", ReloadPut_Event = "reload_put";
    SoldierClipEvent ShutterReload_Event = "reload_shutter", ReloadEnd_Event = "reload_end";
    SoldierClipEvent Throw_Event = "throw";
};
