// Something that is on or off.
#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/input/Pointer.h"

namespace eng {

class Toggle;

// At most one of its toggles is on.
class ToggleGroup : public Component {
    COMPONENT(ToggleGroup, Component)
public:
    bool AllowNone = false;
    void Add(Toggle& t) { _toggles.push_back(&t); }
    void Remove(Toggle& t) { std::erase(_toggles, &t); }
    const std::vector<Toggle*>& Toggles() const { return _toggles; }

private:
    std::vector<Toggle*> _toggles;
};

class Toggle : public Control, public IPointerClick {
    COMPONENT(Toggle, Control)
public:
    bool On = false;
    Ref<Graphic> Mark;       // seen while it is on
    Ref<ToggleGroup> Group;  // null: the nearest group above, if any
    Hook<bool> Changed;
    void SetOn(bool);  // raises Changed, also on the toggle that the group switches off
    void OnPointerClick(const PointerEvent&) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateFrame() override;
};

}  // namespace eng
