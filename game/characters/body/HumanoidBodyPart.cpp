#include "game/characters/body/HumanoidBodyPart.h"

DESCRIBE(HumanoidBodyPart) {
    FIELDS(PartType);
}
