// Lists of items: the whole catalogue, or what one shop sells; and the colours of their rarities.
#pragma once
#include "game/economy/items/ItemDataSO.h"

struct RarityData {
    ItemRarityTypes Type = ItemRarityTypes::COMMON;
    std::string HEXColor;
};
RECORD(RarityData, Type, HEXColor)

class ItemRarityConfigSO : public Asset {
    ASSET(ItemRarityConfigSO, Asset)
public:
    std::vector<RarityData> Items;  // by the number of the rarity

    Colour GetColor(ItemRarityTypes) const;  // white where there is none
    static Colour GetColorFromHTML(const std::string& htmlColor);
};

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
