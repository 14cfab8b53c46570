// Gives the player's body its colours.
#pragma once
#include "engine/render/MeshRenderer.h"
#include "game/economy/items/ClothSkinDataSO.h"

class PlayerSkinLoader : public Component {
    COMPONENT(PlayerSkinLoader, Component)
public:
    Ref<ClothSkinDataSO> OverrideSkin;  // replaces the one in the save

    void Load();
    void SetSkin(Ref<Material> material);

private:
    std::vector<Ref<MeshRenderer>> _renderers;
    std::vector<MeshRef> _plain;  // the renderers' meshes before dyeing
};
