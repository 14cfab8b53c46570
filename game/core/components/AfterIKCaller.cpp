/*
 * Lists both events as fields and places the late one after the IK step.
 */
#include "game/core/components/AfterIKCaller.h"

#include "game/core/Order.h"

DESCRIBE(AfterIKCaller) {
    FIELDS(UpdateEvent, LateUpdateEvent);
    LATE_ORDER(LateOrder::AfterIk);
}
