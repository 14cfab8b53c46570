// For the screen of a fight. While nothing covers the middle of the screen, the mouse has no pointer: it acts
// as a finger that is always down on the zone, and moving it drags.
#pragma once
#include "engine/core/World.h"

namespace eng {

class UiRect;

class CapturedMouse : public Component {
    COMPONENT(CapturedMouse, Component)
public:
    Ref<UiRect> Zone;  // while it is switched off, moving the mouse does nothing
    float Speed = 1;   // pixels dragged per pixel that the mouse moves

    static void UpdateAll();
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool IsCovered() const;
    int _finger = 0;
};

}  // namespace eng
