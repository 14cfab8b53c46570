// Sets the highest number of frames per second once it is enabled.
#pragma once

class FpsSetter : public Component {
    COMPONENT(FpsSetter, Component)
public:
    int TargetFPS = 60;
    void OnEnabled() override;
};
