#include "game/ui/hud/kills/CrosshairHitIndicator.h"

DESCRIBE(CrosshairHitIndicator) {
    FIELDS(Indicator, Delay);
    NEEDS(Indicator);
    METHODS(RaiseHit);
}

Routine CrosshairHitIndicator::HideAfterHits() {
    for (;;) {
        co_await Until{[this] { return Indicator->ActiveSelf(); }};
        co_await Seconds{Delay};
        Hide();
    }
}
