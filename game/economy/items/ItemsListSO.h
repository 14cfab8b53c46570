// Lists of items: the whole catalogue, or what one shop sells.
#pragma once
#include "game/economy/items/ItemDataSO.h"

class ItemRarityConfigSO;

class ItemsListSO : public Asset {
    ASSET(ItemsListSO, Asset)
public:
    std::vector<Ref<ItemDataSO>> Items;
    Ref<ItemRarityConfigSO> RarityConfig;

    template <class T>
    std::vector<Ref<T>> GetItemsOfType() const {
        std::vector<Ref<T>> found;
        for (const Ref<ItemDataSO>& item : Items)
            if (T* kind = Cast<T>(item.Get())) found.push_back(kind);
        return found;
    }
};
