/*
 * Shows one value as the fill of both bars and as a percentage rounded up, so 0.001 already reads
 * 1%.
 */
#include "game/ui/widgets/progress/LoadbarUI.h"

#include <cmath>

DESCRIBE(LoadbarUI) {
    FIELDS(ProgressView, ProgressSFIView, PercentsView);
    METHODS(SetValue);
}

void LoadbarUI::SetValue(float value) {
    _value = value;
    for (const Ref<Image>& bar : {ProgressView, ProgressSFIView})
        if (bar) bar->Fill = value;
    if (PercentsView) PercentsView->SetText(Format("{0}%", int(std::ceil(value * 100))));
}
