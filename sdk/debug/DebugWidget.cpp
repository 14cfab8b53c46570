#include "sdk/debug/DebugWidget.h"

#include <numeric>

#include "engine/storage/Preferences.h"
#include "sdk/debug/VLSDKDebug.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugWidget) {
    FIELDS(_panel, _defaultPosition);
    METHODS(ResetPosition);
}
DESCRIBE(Draggable) {}
DESCRIBE(FpsCounter) {
    FIELDS(_framesBufferShort, _updateEvery, _counter);
}

void DebugWidget::OnEnabled() {
    _panel->Obj().SetSiblingIndex(0);
    if (Preferences::Has(PositionX))
        _panel->Position = {Preferences::GetFloat(PositionX), Preferences::GetFloat(PositionY)};
    else ResetPosition();
}
void DebugWidget::ResetPosition() {
    _panel->Position = {_defaultPosition.x, _defaultPosition.y};
}
void DebugWidget::OnDrag(const PointerEvent& e) {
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

void FpsCounter::OnFrame() {
    _framesShort.push_back(Time::RealDelta);
    while (int(_framesShort.size()) > _framesBufferShort) _framesShort.pop_front();
    if (_updatesLeft > 0) {
        --_updatesLeft;
        return;
    }
    _updatesLeft = _updateEvery - 1;
    float seconds = std::accumulate(_framesShort.begin(), _framesShort.end(), 0.f);
    long rate = seconds > 0 ? std::lround(float(_framesShort.size()) / seconds) : 0;
    _counter->Text = rate == 0 ? "" : std::to_string(rate);
}

}  // namespace VelloranSDK::Module::Debug
