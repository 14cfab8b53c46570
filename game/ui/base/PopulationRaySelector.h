// The camera follows the character that was tapped.
#pragma once

class IsoCameraMover;

class PopulationRaySelector : public Component {
    COMPONENT(PopulationRaySelector, Component)
public:
    Ref<IsoCameraMover> CameraMover;
    std::vector<int> CastMask;

    void OnFrame() override;

private:
    Ref<SceneObject> _hitTransform;
};
