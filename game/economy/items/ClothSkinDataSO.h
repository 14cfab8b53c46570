// A colour for the whole body.
#pragma once
#include "engine/render/Material.h"
#include "game/economy/items/ItemDataSO.h"

class ClothSkinDataSO : public ItemDataSO {
    ASSET(ClothSkinDataSO, ItemDataSO)
public:
    Ref<Material> Skin;
};
