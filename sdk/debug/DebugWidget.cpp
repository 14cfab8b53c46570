/*
 * Places the debug widget when it is enabled, moves it with the pointer during a drag and saves
 * where the drag ended. The saved place is used again the next time it is enabled.
 */
#include "sdk/debug/DebugWidget.h"

#include "engine/storage/Preferences.h"
#include "sdk/debug/VLSDKDebug.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugWidget) {
    FIELDS(_panel, _defaultPosition);
    NEEDS(_panel);
    METHODS(ResetPosition);
}

void DebugWidget::OnEnabled() {
    _panel->Obj().SetSiblingIndex(0);
    // PositionX answers for both coordinates, since OnDragEnd writes the two together.
    if (Preferences::Has(PositionX))
        _panel->Position = {Preferences::GetFloat(PositionX), Preferences::GetFloat(PositionY)};
    else ResetPosition();
}
void DebugWidget::ResetPosition() {
    _panel->Position = {_defaultPosition.x, _defaultPosition.y};
}
void DebugWidget::OnDrag(const PointerEvent& e) {
    // Takes screen coordinates, whereas the saved value is the panel's own Position.
    _panel->SetScreenPosition(e.Position);
    _isDrag = true;
}
void DebugWidget::OnDragEnd(const PointerEvent&) {
    Preferences::SetFloat(PositionX, _panel->Position.x);
    Preferences::SetFloat(PositionY, _panel->Position.y);
}
void DebugWidget::OnPointerUp(const PointerEvent&) {
    if (!_isDrag) VLSDKDebug::Instance().SetDebugActive(true);
}

}  // namespace VelloranSDK::Module::Debug
