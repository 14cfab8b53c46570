#include "game/characters/body/HumanoidLayersConfigSO.h"

DESCRIBE(HumanoidLayersConfigSO) {
    FIELDS(RecoilIndex, UpperBodyIndex, HitIndex, WeaponLayerIndex, WeaponLayers);
}
