/*
 * Sets the anchors of a rectangle to the safe area as a fraction of the screen. OnFrame compares
 * the area with the one last used, so a changed Ignore flag alone needs a call of UpdateArea.
 */
#include "engine/ui/layout/SafeAreaFitter.h"

#include "engine/ui/Ui.h"

namespace eng {

DESCRIBE(SafeAreaFitter) {
    FIELDS(TargetRect, IgnoreUp, IgnoreDown);
    METHODS(UpdateArea);
}

void SafeAreaFitter::OnCreated() {
    if (!TargetRect) TargetRect = Obj().GetComponent<UiRect>();
    if (EnabledSelf()) UpdateArea();
}
void SafeAreaFitter::OnFrame() {
    if (_safeArea != Ui::SafeArea) UpdateArea();
}
void SafeAreaFitter::UpdateArea() {
    _safeArea = Ui::SafeArea;
    // On a screen 2000 high, a safe area from 100 to 1900 gives anchors 0.05 and 0.95.
    const Vec2 part{1 / Ui::Screen.x, 1 / Ui::Screen.y};
    AnchorMin = _safeArea.Min * part;
    AnchorMax = _safeArea.Max * part;
    if (IgnoreDown) AnchorMin.y = 0;
    if (IgnoreUp) AnchorMax.y = 1;
    if (!TargetRect) return;
    TargetRect->AnchorMin = AnchorMin;
    TargetRect->AnchorMax = AnchorMax;
}

}  // namespace eng
