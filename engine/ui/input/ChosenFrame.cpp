/*
 * Puts Frame around the usable control under the pointer while keys do the pointing and the mouse
 * is not captured, and hides it otherwise.
 */
#include "engine/ui/input/ChosenFrame.h"

#include "engine/ui/Ui.h"
#include "engine/ui/controls/Control.h"

namespace eng {

DESCRIBE(ChosenFrame) {
    FIELDS(Frame, Gap);
    NEEDS(Frame);
}

void ChosenFrame::OnLateFrame() {
    bool isShown = Input::IsPointingByKeys() && !Input::CapturesMouse;
    SceneObject* hit = isShown ? Ui::HitTest(Input::PointerPosition()) : nullptr;
    Ref<Control> control = hit ? hit->GetComponentInParent<Control>() : nullptr;
    Ref<UiRect> chosen = control && control->IsUsable() ? control->Obj().GetComponent<UiRect>() : nullptr;
    Frame->Obj().SetActive(bool(chosen));
    if (!chosen) return;
    Box box = chosen->ScreenBox();  // the control's canvas may have another scale
    Frame->SetScreenPosition(box.Centre());
    // A box 200 pixels wide at a scale of 2 with a Gap of 5 gives 110 units.
    Frame->SetSize(box.Size() * (1 / ScaleOf(Frame->Obj().World())) + Vec2{2 * Gap, 2 * Gap});
}

}  // namespace eng
