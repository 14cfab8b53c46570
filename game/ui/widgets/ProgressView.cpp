#include "game/ui/widgets/ProgressView.h"

#include <cmath>

DESCRIBE(ProgressView) {
    FIELDS(Content, Bar, LeftSideOffset, RightSideOffset, LeftValue, RightValue, Min, Max);
    METHODS(SetLeftValue, SetValue);
}
DESCRIBE(LoadbarUI) {
    FIELDS(ProgressView, ProgressSFIView, PercentsView);
    METHODS(SetValue);
}

void ProgressView::ClampValues() {
    LeftValue = std::clamp(LeftValue, Min, std::max(Min, Max));
    RightValue = std::clamp(RightValue, Min, std::max(Min, Max));
}

void ProgressView::OnFrame() {
    ClampValues();
    float width = Content->Size().x - LeftSideOffset - RightSideOffset;
    float left = Divide(LeftValue - Min, Max - Min) * width,
          right = Divide(RightValue - Min, Max - Min) * width;
    Bar->Pivot.x = 0;
    Bar->Position.x = left + LeftSideOffset;
    Bar->SetSize(0, right - left);
}

void LoadbarUI::SetValue(float value) {
    _value = value;
    for (const Ref<Image>& bar : {ProgressView, ProgressSFIView})
        if (bar) bar->Fill = value;
    if (PercentsView) PercentsView->SetText(Format("{0}%", int(std::ceil(value * 100))));
}
