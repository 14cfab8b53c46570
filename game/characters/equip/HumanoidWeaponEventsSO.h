// What the clips call the moments of loading and throwing.
#pragma once
#include "engine/animation/AnimatorNames.h"

class HumanoidWeaponEventsSO : public Asset {
    ASSET(HumanoidWeaponEventsSO, Asset)
public:
    ClipEventName ReloadStart_Event = "reload_start", ReloadDump_Event = "reload_dump";
    ClipEventName ReloadTake_Event = "reload_take", ReloadPut_Event = "reload_put";
    ClipEventName ShutterReload_Event = "reload_shutter", ReloadEnd_Event = "reload_end";
    ClipEventName Throw_Event = "throw";
};
