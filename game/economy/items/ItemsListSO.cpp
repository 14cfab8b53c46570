#include "game/economy/items/ItemsListSO.h"

#include "game/economy/items/ItemRarityConfigSO.h"

DESCRIBE(ItemsListSO) {
    FIELDS(Items, RarityConfig);
}
