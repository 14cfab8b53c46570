// Keeps a rectangle, whose parent fills the screen, clear of cutouts and round corners: Size and Position
// count from the safe area then.
#pragma once
#include "engine/ui/UiRect.h"

namespace eng {

class SafeAreaFitter final : public Component {
    COMPONENT(SafeAreaFitter, Component)
public:
    Ref<UiRect> TargetRect;                     // none: the own object's
    bool IgnoreUp = false, IgnoreDown = false;  // there it reaches the screen's edge

    Vec2 AnchorMin, AnchorMax;  // the last ones that it set

    void UpdateArea();

    void OnCreated() override;
    void OnFrame() override;

private:
    Box _safeArea;
};

}  // namespace eng
