// Keeps a rectangle, whose parent fills the screen, clear of cutouts and round corners: Size and Position
// count from the safe area then.
#pragma once
#include "engine/ui/UiRect.h"

namespace eng {

class SafeAreaFitter final : public Component {
    COMPONENT(SafeAreaFitter, Component)
public:
    Ref<UiRect> TargetRect;                     // null: that of this object
    bool IgnoreUp = false, IgnoreDown = false;  // lets it reach that edge of the screen

    Vec2 AnchorMin, AnchorMax;  // the last values that it set

    void UpdateArea();

    void OnCreated() override;
    void OnFrame() override;

private:
    Box _safeArea;
};

}  // namespace eng
