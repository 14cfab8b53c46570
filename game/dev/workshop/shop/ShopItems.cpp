#include "game/dev/workshop/shop/ShopItems.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"

DESCRIBE(ShopItemUnhider) {
    FIELDS(Key);
    METHODS(SetHidden);
}
DESCRIBE(ShopItemUnlocker) {
    FIELDS(Key);
    METHODS(SetUnlocked);
}
DESCRIBE(ShopItemParamView) {
    FIELDS(IconView, ValueView, FirstValue);
    NEEDS(ValueView);
    METHODS(SetValue);
}

static Ref<ItemDataSO> Find(const std::string& key) {
    Ref<ItemDataSO> item = ItemsRepository::GetFromKey(key);
    if (!item) LogError("Item {0} not found", key);
    return item;
}
void ShopItemUnhider::SetHidden(bool hidden) {
    if (Ref<ItemDataSO> item = Find(Key)) The<ItemAvailabilityService>->SetVisible(*item, !hidden);
}
void ShopItemUnlocker::SetUnlocked(bool unlocked) {
    if (Ref<ItemDataSO> item = Find(Key)) The<ItemAvailabilityService>->SetUnlocked(*item, unlocked);
}
