// A vehicle for the player: where the camera looks from, and where people sit.
#pragma once

class TransportBase : public Component {
    COMPONENT(TransportBase, Component)
public:
    Ref<SceneObject> CameraPoint;
    std::vector<Ref<SceneObject>> SitPositions;  // the player takes the first
};
