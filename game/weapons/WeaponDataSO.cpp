#include "game/weapons/WeaponDataSO.h"

DESCRIBE(WeaponDataSO) {
    FIELDS(Crosshair, CrosshairCustomSize, AllowedSlot, IsFireType);
}
