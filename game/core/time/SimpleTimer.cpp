#include "game/core/time/SimpleTimer.h"

DESCRIBE(SimpleTimer) {
    FIELDS(TriggerValue, Once, Event);
    METHODS(CallEvent);
}

void SimpleTimer::OnFrame() {
    Timer += Time::Delta;
    if (Timer >= TriggerValue) CallEvent();
}
void SimpleTimer::CallEvent() {
    if (std::exchange(_called, true) && Once) return;
    Event.Invoke();
}
