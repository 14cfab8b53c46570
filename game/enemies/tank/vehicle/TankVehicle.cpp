/*
 * Passes the tank itself to its turret, visual and audio, skipping those not set.
 */
#include "game/enemies/tank/vehicle/TankVehicle.h"

DESCRIBE(TankVehicle) {
    FIELDS(Drive, Turret, Weapon, Visual, Audio);
}

void TankVehicle::Init() {
    if (Turret) Turret->Init(this);
    if (Visual) Visual->Init(this);
    if (Audio) Audio->Init(this);
}
