// Gives a container to the player's camera when he walks in. This container may be turned in the level.
#pragma once

class CameraOffsetContainer;

class CameraOffsetTrigger : public Component {
    COMPONENT(CameraOffsetTrigger, Component)
public:
    Ref<CameraOffsetContainer> OffsetContainer;

    void OnCreated() override;
};
