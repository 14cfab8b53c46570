#include "game/levels/triggers/SimpleEventRelay.h"

DESCRIBE(SimpleEventRelay) {
    FIELDS(onInvoke);
    METHODS(InvokeEvent);
}
