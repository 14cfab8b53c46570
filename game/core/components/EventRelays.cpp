/*
 * Checks the listed keys in order each frame and raises the event of each one that has just gone
 * down; entries with the same key all fire.
 */
#include "game/core/components/EventRelays.h"

#include "engine/input/Input.h"
#include "game/core/Order.h"

DESCRIBE(AfterIKCaller) {
    FIELDS(UpdateEvent, LateUpdateEvent);
    LATE_ORDER(LateOrder::AfterIk);
}
DESCRIBE(EventByKey) {
    FIELDS(KeyEvents);
}

void EventByKey::OnFrame() {
    for (size_t i = 0; i < KeyEvents.size(); ++i)
        if (Input::WentDown(KeyEvents[i].Key)) KeyEvents[i].OnKeyDown.Invoke();
}
