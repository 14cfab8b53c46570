/*
 * Describes the two switches of FitToContent and does nothing else.
 */
#include "engine/ui/layout/FitToContent.h"

namespace eng {

DESCRIBE(FitToContent) {
    FIELDS(Width, Height);
}

}  // namespace eng
