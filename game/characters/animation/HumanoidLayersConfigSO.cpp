#include "game/characters/animation/HumanoidLayersConfigSO.h"

DESCRIBE(HumanoidLayersConfigSO) {
    FIELDS(RecoilIndex, UpperBodyIndex, HitIndex, WeaponLayerIndex, WeaponLayers);
}
