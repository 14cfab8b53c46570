// Can be dragged around the screen. Its position is not saved.
#pragma once
#include "engine/ui/UiRect.h"
#include "engine/ui/input/Pointer.h"

namespace VelloranSDK::Module::Debug {

class Draggable final : public eng::Component, public eng::IDrag {
    COMPONENT(Draggable, eng::Component)
public:
    void OnDrag(const eng::PointerEvent& e) override {
        Obj().GetComponent<eng::UiRect>()->SetScreenPosition(e.Position);
    }
};

}  // namespace VelloranSDK::Module::Debug
