#include "game/weapons/guns/Firearm.h"

#include "game/weapons/WeaponComponents.h"
#include "game/weapons/looks/WeaponVisuals.h"

DESCRIBE(Firearm) {
    FIELDS(ShootPoint, LeftHandPoint, RightHandPoint, IsHeavy, IsDual, Bullets, BulletMax, StartReloadEvent,
           DumpReloadEvent, PutReloadEvent, ShutterReloadEvent, EndReloadEvent);
}

int Firearm::FillAmmo(int count) {
    int loaded = std::clamp(count, 0, std::max(BulletMax - Bullets, 0));
    Bullets += loaded;
    return loaded;
}

void Firearm::ApplyCharm(const std::string& key) {
    auto components = Obj().GetComponent<WeaponComponents>();
    if (components && components->Visuals) components->Visuals->SetCharm(key);
}
