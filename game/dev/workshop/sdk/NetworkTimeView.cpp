/*
 * Writes the clock's time into the label every frame, or the Unknown text while the clock is not
 * actual.
 */
#include "game/dev/workshop/sdk/NetworkTimeView.h"

#include "game/core/time/TimeManager.h"

DESCRIBE(NetworkTimeView) {
    FIELDS(Clock, View, Unknown);
    NEEDS(Clock, View);
}

void NetworkTimeView::OnFrame() {
    using Zemko::TimeManagement::TimeUtils;
    View->SetText(Clock->IsActual() ? TimeUtils::SecondsToClockString(Clock->CurrentTime) : Unknown);
}
