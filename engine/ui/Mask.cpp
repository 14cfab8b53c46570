#include "engine/ui/Mask.h"

namespace eng {

DESCRIBE(Mask) {
    FIELDS(Radius, Grow);
}

}  // namespace eng
