#include "game/levels/triggers/EnableOnAwake.h"

DESCRIBE(EnableOnAwake) {
    FIELDS(Event);
}
