#include "game/economy/items/ItemRarityConfigSO.h"

DESCRIBE(ItemRarityConfigSO) {
    FIELDS(Items);
}

Colour ItemRarityConfigSO::GetColor(ItemRarityTypes rarity) const {
    size_t index = size_t(rarity);  // NONE is beyond the last index
    return index < Items.size() ? GetColorFromHTML(Items[index].HEXColor) : Colour{1, 1, 1, 1};
}
Colour ItemRarityConfigSO::GetColorFromHTML(const std::string& htmlColor) {
    Colour colour{1, 1, 1, 1};
    return ParseColour(htmlColor, colour) ? colour : Colour{1, 1, 1, 1};
}
