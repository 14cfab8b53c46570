// Follows its anchor without being its child, so that its particles stay in the world.
#pragma once

class WorldspaceParticleFixer : public Component {
    COMPONENT(WorldspaceParticleFixer, Component)
public:
    Ref<SceneObject> Anchor;

    void OnStarted() override;
    void OnFrame() override;
};
