#include "game/player/camera/main/GameCamera.h"

DESCRIBE(GameCamera) {
    FIELDS(StepShaker, WeaponShaker);
}
