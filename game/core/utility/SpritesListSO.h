// Pictures that several components share.
#pragma once
#include "engine/ui/pictures/Sprite.h"

class SpritesListSO : public Asset {
    ASSET(SpritesListSO, Asset)
public:
    std::vector<Ref<Sprite>> Sprites;

    Ref<Sprite> GetSafe(int index) const;  // the nearest existing sprite
};
