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
    std::vector<RarityData> Items;  // indexed by rarity

    Colour GetColor(ItemRarityTypes) const;  // white for rarities without a colour
    static Colour GetColorFromHTML(const std::string& htmlColor);
};
