/*
 * Clips an index to the list: of 5 sprites, 9 gives the last and -1 the first, while an empty list
 * gives an empty Ref.
 */
#include "game/core/utility/SpritesListSO.h"

DESCRIBE(SpritesListSO) {
    FIELDS(Sprites);
}
Ref<Sprite> SpritesListSO::GetSafe(int index) const {
    if (Sprites.empty()) return {};
    return Sprites[size_t(std::clamp(index, 0, int(Sprites.size()) - 1))];
}
