#include "game/ui/widgets/layout/ScrollRectResetter.h"

DESCRIBE(ScrollRectResetter) {
    FIELDS(ScrollRectView, ResetVertical, VerticalValue, ResetHorizontal, HorizontalValue, ResetOnEnable);
    NEEDS(ScrollRectView);
    METHODS(ResetManual);
}

void ScrollRectResetter::ResetManual() {
    if (!ScrollRectView) return;
    if (ResetVertical) ScrollRectView->SetNormalised(1, VerticalValue);
    if (ResetHorizontal) ScrollRectView->SetNormalised(0, HorizontalValue);
}
