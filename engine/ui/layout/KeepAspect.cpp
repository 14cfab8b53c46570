#include "engine/ui/layout/KeepAspect.h"

namespace eng {

DESCRIBE(KeepAspect) {
    FIELDS(Mode, Ratio);
}

}  // namespace eng
