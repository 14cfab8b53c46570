/*
 * Picks a tint from the control's state in each late frame, fades to it in real time and sets the
 * size. Pointer events mostly just change the counts of fingers and hovers, which the late frame
 * reads.
 */
#include "engine/ui/controls/Control.h"

#include "engine/ui/Ui.h"

namespace eng {

DESCRIBE(Control) {
    FIELDS(Interactable, IsDefault, Target, NormalTint, HoverTint, PressedTint, DisabledTint, FadeTime,
           PressedScale);
}

bool Control::IsUsable() const {
    return IsLive() && Interactable && IsInteractable(Obj());
}

// Restores the size at once, so that a control that shrank away from under the finger still gets its click.
void Control::OnPointerUp(const PointerEvent& e) {
    // Disabling may have cleared the count before the finger is lifted, so it must not fall below
    // zero.
    _fingers = std::max(0, _fingers - e.IsMain());
    Scale();
}
void Control::Scale() {
    if (PressedScale == 1) return;
    float scale = _fingers > 0 ? PressedScale : 1;
    if (Obj().LocalScale().x != scale) Obj().SetLocalScale({scale, scale, 1});
}

void Control::OnLateFrame() {
    bool usable = IsUsable();
    if (!usable) _fingers = 0;
    Colour want = !usable         ? DisabledTint
                  : _fingers > 0  ? PressedTint
                  : _hovering > 0 ? HoverTint
                                  : NormalTint;
    Graphic* target = Target ? Target.Get() : Obj().GetComponent<Graphic>().Get();
    if (!target) return;
    // The first tint appears without a fade, since _from holds no colour of the target yet.
    if (!_shown) {
        _shown = true;
        _to = want;
        _fade = 1;
    }
    if (want != _to) {
        _from = target->Tint;
        _to = want;
        _fade = 0;
    }
    if (_fade < 1 || target->Tint != _to) {
        // With a FadeTime of 0.08, a frame of 0.02 s makes a quarter of the fade.
        _fade = FadeTime > 0 ? std::min(1.0f, _fade + Time::RealDelta / FadeTime) : 1;
        target->Tint = Lerp(_from, _to, _fade);
    }
    Scale();
}

}  // namespace eng
