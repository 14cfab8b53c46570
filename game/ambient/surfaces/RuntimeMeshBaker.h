// Bakes all groups of the scene.
#pragma once

class RuntimeMeshBaker : public Component {
    COMPONENT(RuntimeMeshBaker, Component)
public:
    bool AutoBakeOnAwake = false;

    void Bake();
    void OnCreated() override;
};
