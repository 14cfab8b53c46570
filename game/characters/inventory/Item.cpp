#include "game/characters/inventory/Item.h"

namespace InventorySystem {

DESCRIBE(Item) {
    FIELDS(GUID);
}

}  // namespace InventorySystem

DESCRIBE(ItemConnectPoint) {}
