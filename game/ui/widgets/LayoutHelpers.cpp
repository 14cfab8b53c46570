#include "game/ui/widgets/LayoutHelpers.h"

#include "engine/ui/Ui.h"

DESCRIBE(RebuildUILayoutsOnEnable) {}
DESCRIBE(TextPreferredResizer) {
    FIELDS(Root, SizeOfRoot);
}
DESCRIBE(IgnoreSafeAreaOffset) {
    FIELDS(TargetRect, IgnoreDown, IgnoreUp);
}

void RemoveEntry(SceneObject& entry) {
    World::Destroy(entry);
    entry.SetParent(nullptr);
}

Routine RebuildUILayoutsOnEnable::Rebuild() {
    co_await NextFrame{};
    Ui::ForceLayout();
}
Routine TextPreferredResizer::Resize() {
    co_await NextFrame{};
    Obj().GetComponent<LayoutItem>()->PreferredSize.x = Root->Size().x * SizeOfRoot;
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
