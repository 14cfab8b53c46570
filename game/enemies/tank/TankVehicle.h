// The parts of a tank below its brain.
#pragma once
#include "game/enemies/tank/TankAudio.h"
#include "game/enemies/tank/TankDrive.h"
#include "game/enemies/tank/TankTurret.h"
#include "game/enemies/tank/TankVisual.h"
#include "game/enemies/tank/TankWeapon.h"

// Through it the parts of one tank find each other: the turret and the engine's sound read the
// speeds of Drive here.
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
