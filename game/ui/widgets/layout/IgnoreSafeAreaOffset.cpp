#include "game/ui/widgets/layout/IgnoreSafeAreaOffset.h"

DESCRIBE(IgnoreSafeAreaOffset) {
    FIELDS(TargetRect, IgnoreDown, IgnoreUp);
    NEEDS(TargetRect);
}

void IgnoreSafeAreaOffset::OnStarted() {
    _safeArea = Obj().GetComponentInParent<SafeAreaFitter>();
    _originalMin = TargetRect->AnchorMin;
    _originalMax = TargetRect->AnchorMax;
}
void IgnoreSafeAreaOffset::OnFrame() {
    if (!_safeArea) return;
    Vec2 min = _originalMin, max = _originalMax;
    min.y -= _safeArea->AnchorMin.y;
    max.y += _originalMax.y - _safeArea->AnchorMax.y;
    if (IgnoreDown) TargetRect->AnchorMin = min;
    if (IgnoreUp) TargetRect->AnchorMax = max;
}
