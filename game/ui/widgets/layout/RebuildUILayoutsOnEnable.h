// Brings the layout to rest once more in the frame after it was shown.
#pragma once

class RebuildUILayoutsOnEnable : public Component {
    COMPONENT(RebuildUILayoutsOnEnable, Component)
public:
    void OnEnabled() override { StartRoutine(Rebuild()); }

private:
    Routine Rebuild();
};
