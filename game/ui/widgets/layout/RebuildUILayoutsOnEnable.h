// Rebuilds the layout once more in the frame after the object was shown.
#pragma once

class RebuildUILayoutsOnEnable : public Component {
    COMPONENT(RebuildUILayoutsOnEnable, Component)
public:
    void OnEnabled() override { StartRoutine(Rebuild()); }

private:
    Routine Rebuild();
};
