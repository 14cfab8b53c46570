// The small thing that opens the debug panel and can be dragged about, and a counter of frames.
#pragma once
#include <deque>

#include "engine/ui/UiRect.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/text/Label.h"

namespace VelloranSDK::Module::Debug {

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
    void OnPointerDown(const eng::PointerEvent&) override { _isDrag = false; }
    void OnPointerUp(const eng::PointerEvent&) override;
    void OnDrag(const eng::PointerEvent&) override;
    void OnDragEnd(const eng::PointerEvent&) override;

private:
    bool _isDrag = false;
};

// The plain form: it remembers no place.
class Draggable final : public eng::Component, public eng::IDrag {
    COMPONENT(Draggable, eng::Component)
public:
    void OnDrag(const eng::PointerEvent& e) override {
        Obj().GetComponent<eng::UiRect>()->SetScreenPosition(e.Position);
    }
};

class FpsCounter final : public eng::Component {
    COMPONENT(FpsCounter, eng::Component)
public:
    int _framesBufferShort = 5, _updateEvery = 3;
    eng::Ref<eng::Label> _counter;

    void OnFrame() override;

private:
    std::deque<float> _framesShort;  // seconds
    int _updatesLeft = 0;
};

}  // namespace VelloranSDK::Module::Debug
