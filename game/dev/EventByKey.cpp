/*
 * Looks at the keys once a frame and invokes the events of those that went down, in list order.
 */
#include "game/dev/EventByKey.h"

#include "engine/input/Input.h"

DESCRIBE(EventByKey) {
    FIELDS(KeyEvents);
}

void EventByKey::OnFrame() {
    for (size_t i = 0; i < KeyEvents.size(); ++i)
        if (Input::WentDown(KeyEvents[i].Key)) KeyEvents[i].OnKeyDown.Invoke();
}
