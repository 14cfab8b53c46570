// The colours of the items' rarities.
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
