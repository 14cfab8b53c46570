/*
 * Lists friction and bounciness as the described fields of SurfaceMaterial.
 */
#include "engine/physics/SurfaceMaterial.h"

namespace eng {

DESCRIBE(SurfaceMaterial) {
    FIELDS(Friction, Bounciness);
}

}  // namespace eng
