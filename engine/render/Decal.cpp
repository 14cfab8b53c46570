#include "engine/render/Decal.h"

namespace eng {

DESCRIBE(Decal) {
    FIELDS(Size, Depth, Tint, Ragged);
}

void Decal::Draw(Frame& frame) {
    Affine place = Obj().World();
    place.x = place.x * Size.x;
    place.y = place.y * Size.y;
    place.z = place.z * Depth;
    if (Tint.a > 0) frame.Stains.push_back({place, Tint, Ragged});
}

}  // namespace eng
