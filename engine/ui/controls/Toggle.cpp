/*
 * Switches a toggle and, when it goes on, switches off the others in its group, whose Changed is
 * raised before its own. Toggles join the group when enabled and leave it when disabled.
 */
#include "engine/ui/controls/Toggle.h"

namespace eng {

DESCRIBE(ToggleGroup) {
    FIELDS(AllowNone);
}
DESCRIBE(Toggle) {
    FIELDS(On, Mark, Group, Changed);
    METHODS(SetOn);
}

void Toggle::OnEnabled() {
    if (!Group) Group = Obj().GetComponentInParent<ToggleGroup>(Inactive::Include);
    if (Group) Group->Add(*this);
}
void Toggle::OnDisabled() {
    Control::OnDisabled();
    if (Group) Group->Remove(*this);
}
void Toggle::SetOn(bool on) {
    if (on == On) return;
    if (Group) {
        // Here the toggle that is on can't be switched off directly; another has to be switched
        // on.
        if (!on && !Group->AllowNone) return;
        auto others = Group->Toggles();  // a copy: handlers may switch pages with toggles
        // Set before the others' handlers run, so they already see this one on.
        On = on;
        if (on)
            for (Toggle* other : others)
                if (other != this && other->On) {
                    other->On = false;
                    other->Changed.Invoke(false);
                }
    }
    On = on;
    Changed.Invoke(on);
}
void Toggle::OnPointerClick(const PointerEvent& e) {
    if (e.IsMain() && IsUsable()) SetOn(!On);
}
void Toggle::OnLateFrame() {
    Control::OnLateFrame();
    if (Mark) Mark->Tint.a = On ? 1.0f : 0.0f;
}

}  // namespace eng
