#include "game/ui/hud/TimeLeftView.h"

DESCRIBE(TimeLeftView) {
    FIELDS(Timer, Seconds, Ring);
    NEEDS(Timer, Seconds, Ring);
}

void TimeLeftView::OnFrame() {
    float left = Timer->SecondsLeft();
    _longest = std::max(_longest, left);
    Seconds->Text = std::to_string(int(std::ceil(left)));
    Ring->Fill = Divide(left, _longest);
}
