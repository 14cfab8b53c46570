/*
 * Adds a material and its strength to the frame's effects; once OwnMaterial has made its copy,
 * that copy is shown and Material is no longer looked at.
 */
#include "engine/render/effects/ScreenEffect.h"

namespace eng {

DESCRIBE(ScreenEffect) {
    FIELDS(Material, Strength);
}

eng::Material& ScreenEffect::OwnMaterial() {
    if (!_own) _own = Material ? Material->Copy() : std::make_unique<eng::Material>();
    return *_own;
}

void ScreenEffect::Draw(Frame& frame) {
    const eng::Material* look = _own ? _own.get() : Material.Get();
    if (look) frame.Effects.push_back({look, Strength});
}

}  // namespace eng
