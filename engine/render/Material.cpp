#include "engine/render/Material.h"

namespace eng {

DESCRIBE(Material) {
    FIELDS(Tint);
}

}  // namespace eng
