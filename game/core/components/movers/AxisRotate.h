// Rotates its object all the time.
#pragma once

class AxisRotate : public Component {
    COMPONENT(AxisRotate, Component)
public:
    Vec3 Rotation;  // degrees per second about its own axes

    void OnFrame() override;
};
