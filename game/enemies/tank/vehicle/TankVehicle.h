// A tank without its AI: its parts.
#pragma once
#include "game/enemies/tank/vehicle/TankAudio.h"
#include "game/enemies/tank/vehicle/TankDrive.h"
#include "game/enemies/tank/vehicle/TankTurret.h"
#include "game/enemies/tank/vehicle/TankVisual.h"
#include "game/enemies/tank/vehicle/TankWeapon.h"

// Ties a tank's parts together: Init gives the turret, visual and audio this object, through which
// TankVisual, for one, reads the drive, turret and weapon.
class TankVehicle : public Component {
    COMPONENT(TankVehicle, Component)
public:
    Ref<TankDrive> Drive;
    Ref<TankTurret> Turret;
    Ref<TankWeapon> Weapon;
    Ref<TankVisual> Visual;
    Ref<TankAudio> Audio;

    void Init();
};
