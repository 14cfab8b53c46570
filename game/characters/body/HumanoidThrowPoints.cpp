#include "game/characters/body/HumanoidThrowPoints.h"

DESCRIBE(HumanoidThrowPoints) {
    FIELDS(Spine, SitL, SitR, StayL, StayR);
    NEEDS(SitL, SitR, StayL, StayR);
}
