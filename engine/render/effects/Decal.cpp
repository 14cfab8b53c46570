#include "engine/render/effects/Decal.h"

namespace eng {

DESCRIBE(Decal) {
    FIELDS(Size, Depth, Tint, Ragged, Lifetime);
}

void Decal::OnEnabled() {
    Drawable::OnEnabled();
    _since = Time::Now;
}

void Decal::Draw(Frame& frame) {
    Affine place = Obj().World();
    place.x = place.x * Size.x;
    place.y = place.y * Size.y;
    place.z = place.z * Depth;
    constexpr float kPaling = 0.25f;  // the last part of its life, in which it fades
    float rest = Lifetime > 0 ? 1 - Progress(float(Time::Now - _since), Lifetime) : 1;
    Colour tint = Tint;
    tint.a *= Clamp01(rest / kPaling);
    if (tint.a > 0) frame.Stains.push_back({place, tint, Ragged});
}

}  // namespace eng
