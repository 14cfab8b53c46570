// How many frames a second there may be while it is enabled.
#pragma once

class FpsSetter : public Component {
    COMPONENT(FpsSetter, Component)
public:
    int TargetFPS = 60;
    void OnEnabled() override;
};
