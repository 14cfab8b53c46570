#include "game/weapons/WeaponPhysics.h"

DESCRIBE(WeaponPhysics) {
    FIELDS(Rigidbody);
}
