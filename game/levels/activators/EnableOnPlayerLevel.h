// Shows an object only from a certain experience level on.
#pragma once

class EnableOnPlayerLevel : public Component {
    COMPONENT(EnableOnPlayerLevel, Component)
public:
    int MinLevel = 1;
    Ref<SceneObject> Target;  // null: this object

    void OnCreated() override;
};
