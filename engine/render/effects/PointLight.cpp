/*
 * Gives the frame a lamp at the object's place, unless the light is baked or lacks intensity or
 * range.
 */
#include "engine/render/effects/PointLight.h"

namespace eng {

DESCRIBE(PointLight) {
    FIELDS(Tint, Intensity, Range, Angle, IsBaked);
}

void PointLight::Draw(Frame& frame) {
    if (Intensity > 0 && Range > 0 && !IsBaked)
        frame.Lamps.push_back({Obj().Position(), Range, Tint, Intensity, Obj().Forward(), Angle});
}

}  // namespace eng
