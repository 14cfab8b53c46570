// How a breakable prop shows its state.
#pragma once
#include "game/weapons/breakables/Destructible.h"

// Whole, then broken.
class DestructibleView : public Component {
    COMPONENT(DestructibleView, Component)
public:
    Ref<Destructible> Owner;
    Ref<SceneObject> NormalView, DestroyView;

    virtual void OnDestructed(DamageData);

    void OnEnabled() override;
    void OnDisabled() override;
};

// One look for each range of health.
class DestructibleStagesView : public Component {
    COMPONENT(DestructibleStagesView, Component)
public:
    struct Stage {
        Ref<SceneObject> Root;
        float MinHealth = 0;
    };

    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override;

private:
    void Show(float health);

    Ref<Destructible> _destructible;
    std::vector<Stage> _stages;
};
RECORD(DestructibleStagesView::Stage, Root, MinHealth)
