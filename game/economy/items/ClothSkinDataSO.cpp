#include "game/economy/items/ClothSkinDataSO.h"

DESCRIBE(ClothSkinDataSO) {
    FIELDS(Skin);
}
