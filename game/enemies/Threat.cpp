#include "game/enemies/Threat.h"

DESCRIBE(Threat) {
    FIELDS(Name, Advice, Blasts);
}
