// Dresses a simple soldier in a scene.
#pragma once
#include "engine/render/MeshRenderer.h"

class BotConfigurator : public Component {
    COMPONENT(BotConfigurator, Component)
public:
    std::vector<Ref<MeshRenderer>> RenderedsForMaterialSwap;
    std::vector<Ref<Material>> SwappedMaterials;  // one is picked for all renderers
    bool DisableShadowsOnDead = false;

    void SetRandomMaterial();
    int GetSelectedMaterialIndex() const;  // -1: none of them

    void OnCreated() override;
};
