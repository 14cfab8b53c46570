// Dress a simple soldier in a scene: how he fights, and how he looks.
#pragma once
#include "engine/render/Drawable.h"

class SimpleBot;

// A set of times to put on a soldier.
class SimpleBotPreset : public Component {
    COMPONENT(SimpleBotPreset, Component)
public:
    Ref<SimpleBot> Target;
    float BeforeShootDelay = 0, ShootDuration = 0, AfterShootDelay = 0, ShelterDuration = 0;
    bool ShootAllBullets = false;

    void SetPreset();
};

class BotConfigurator : public Component {
    COMPONENT(BotConfigurator, Component)
public:
    std::vector<Ref<MeshRenderer>> RenderedsForMaterialSwap;
    std::vector<Ref<Material>> SwappedMaterials;  // one of them for all
    bool DisableShadowsOnDead = false;

    void SetRandomMaterial();
    int GetSelectedMaterialIndex() const;  // -1: none of them

    void OnCreated() override;
};
