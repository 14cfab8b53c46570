#include "game/weapons/targets/Threat.h"

DESCRIBE(Threat) {
    FIELDS(Name, Advice, Blasts);
}
