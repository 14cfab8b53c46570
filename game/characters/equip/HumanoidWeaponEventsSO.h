// What the clips call the moments of loading and throwing.
#pragma once

class HumanoidWeaponEventsSO : public Asset {
    ASSET(HumanoidWeaponEventsSO, Asset)
public:
    std::string ReloadStart_Event = "reload_start", ReloadDump_Event = "reload_dump";
    std::string ReloadTake_Event = "reload_take", ReloadPut_Event = "reload_put";
    std::string ShutterReload_Event = "reload_shutter", ReloadEnd_Event = "reload_end";
    std::string Throw_Event = "throw";
};
