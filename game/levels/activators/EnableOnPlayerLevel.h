// There from a level of experience on.
#pragma once

class EnableOnPlayerLevel : public Component {
    COMPONENT(EnableOnPlayerLevel, Component)
public:
    int MinLevel = 1;
    Ref<SceneObject> Target;  // else its own object

    void OnCreated() override;
};
