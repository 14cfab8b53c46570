/*
 * Turns the place of a press or drag along the width into an amount, and in each late frame the
 * amount into anchors for Fill and Handle. SetAmount leaves rounding and limits to
 * SetAmountSilently and raises Changed only if the amount differs afterwards.
 */
#include "engine/ui/controls/Slider.h"

namespace eng {

DESCRIBE(Slider) {
    FIELDS(Min, Max, Amount, Whole, Fill, Handle, Changed);
    METHODS(SetAmount, SetAmountSilently);
}

void Slider::SetAmountSilently(float amount) {
    if (Whole) amount = std::round(amount);
    // NaN is ignored, and Min may be greater than Max.
    if (amount == amount) Amount = std::clamp(amount, std::min(Min, Max), std::max(Min, Max));
}
void Slider::SetAmount(float amount) {
    float before = Amount;
    SetAmountSilently(amount);
    if (Amount != before) Changed.Invoke(Amount);
}
void Slider::Follow(Vec2 point) {
    if (!IsUsable()) return;
    auto rect = Obj().GetComponent<UiRect>();
    Box box = rect->Local();
    float width = box.Size().x;
    // A quarter of the way from 10 to 20 gives 12.5, or 13 when Whole is set.
    if (width > 0)
        SetAmount(Min + (Max - Min) * std::clamp((rect->ToLocal(point).x - box.Min.x) / width, 0.0f, 1.0f));
}
void Slider::OnPointerDown(const PointerEvent& e) {
    Control::OnPointerDown(e);
    if (e.IsMain()) Follow(e.Position);
}
void Slider::OnLateFrame() {
    Control::OnLateFrame();
    float part = Max != Min ? (Amount - Min) / (Max - Min) : 0;
    if (Fill) {
        Fill->AnchorMin.x = 0;
        Fill->AnchorMax.x = part;
    }
    if (Handle) Handle->AnchorMin.x = Handle->AnchorMax.x = part;
}

}  // namespace eng
