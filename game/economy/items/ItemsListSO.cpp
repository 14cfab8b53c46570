#include "game/economy/items/ItemsListSO.h"

DESCRIBE(ItemRarityConfigSO) {
    FIELDS(Items);
}
DESCRIBE(ItemsListSO) {
    FIELDS(Items, RarityConfig);
}
