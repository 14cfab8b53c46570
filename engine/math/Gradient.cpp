/*
 * Finds the two keys around a time and blends their colours; outside the keys, the nearest one's
 * colour holds.
 */
#include "engine/math/Gradient.h"

namespace eng {

Colour Gradient::At(float time) const {
    if (Keys.empty()) return {};
    if (time <= Keys.front().Time) return Keys.front().Colour;
    for (size_t i = 1; i < Keys.size(); ++i) {
        const GradientKey &a = Keys[i - 1], &b = Keys[i];
        if (time <= b.Time) return Lerp(a.Colour, b.Colour, Progress(time - a.Time, b.Time - a.Time));
    }
    return Keys.back().Colour;
}

}  // namespace eng
