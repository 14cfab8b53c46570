#include "engine/render/ParticleSystem.h"

namespace eng {

DESCRIBE(ParticleSystem) {
    FIELDS(StartSpeedMultiplier);
    METHODS(Play, Stop);
}

}  // namespace eng
