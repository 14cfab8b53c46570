#include "engine/render/PointLight.h"

namespace eng {

DESCRIBE(PointLight) {
    FIELDS(Tint, Intensity, Range);
}

}  // namespace eng
