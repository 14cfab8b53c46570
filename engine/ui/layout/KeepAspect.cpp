/*
 * Derives one side of a size from the other by a ratio, or fits both to the parent.
 */
#include "engine/ui/layout/KeepAspect.h"

namespace eng {

DESCRIBE(KeepAspect) {
    FIELDS(Mode, Ratio);
}

Vec2 KeepAspect::Correct(Vec2 size, Vec2 parent) const {
    // The floor keeps the division below from meeting zero.
    float ratio = std::max(Ratio, 0.001f);
    switch (Mode) {
        case Modes::WidthSetsHeight: break;
        case Modes::HeightSetsWidth: return {size.y * ratio, size.y};
        // A parent of 200 by 100 with ratio 1 gives 100 by 100.
        case Modes::FitInParent: size.x = std::min(parent.x, parent.y * ratio); break;
        case Modes::CoverParent: size.x = std::max(parent.x, parent.y * ratio); break;
    }
    return {size.x, size.x / ratio};
}

}  // namespace eng
