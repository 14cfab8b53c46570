// The small widget that opens the debug panel and can be dragged around.
#pragma once
#include "engine/ui/UiRect.h"
#include "engine/ui/input/Pointer.h"

namespace VelloranSDK::Module::Debug {

// Pressing, releasing and dragging arrive as separate events, so the class carries what it knows
// about the current gesture from one to the next in `_isDrag`.
class DebugWidget final : public eng::Component,
                          public eng::IPointerDown,
                          public eng::IPointerUp,
                          public eng::IDrag {
    COMPONENT(DebugWidget, eng::Component)
public:
    static constexpr const char *PositionX = "Velloran.DebugWidgetPositionX",
                                *PositionY = "Velloran.DebugWidgetPositionY";
    eng::Ref<eng::UiRect> _panel;
    eng::Vec3 _defaultPosition;
    void ResetPosition();

    void OnEnabled() override;
    // Each press starts with the flag cleared, so that a drag from an earlier press can't be taken
    // for part of this one.
    void OnPointerDown(const eng::PointerEvent&) override { _isDrag = false; }
    void OnPointerUp(const eng::PointerEvent&) override;
    void OnDrag(const eng::PointerEvent&) override;
    void OnDragEnd(const eng::PointerEvent&) override;

private:
    // Belongs to the current press only; it is not a lasting setting.
    bool _isDrag = false;
};

}  // namespace VelloranSDK::Module::Debug
