#include "game/ui/widgets/progress/ProgressView.h"

DESCRIBE(ProgressView) {
    FIELDS(Content, Bar, LeftSideOffset, RightSideOffset, LeftValue, RightValue, Min, Max);
    NEEDS(Content, Bar);
    METHODS(SetLeftValue, SetValue);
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
