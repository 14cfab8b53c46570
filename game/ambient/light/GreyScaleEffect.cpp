/*
 * Queues a colour effect using its own material copy, made on the first draw so that the shared
 * material stays unchanged.
 */
#include "game/ambient/light/GreyScaleEffect.h"

DESCRIBE(GreyScaleEffect) {
    FIELDS(ResourceMaterial, Power);
    NEEDS(ResourceMaterial);
}

void GreyScaleEffect::Draw(Frame& frame) {
    if (!ResourceMaterial) return;
    if (!_material) _material = ResourceMaterial->Copy();
    _material->Set("_Power", Power);
    frame.Effects.push_back({_material.get(), Power > 0 ? 1.f : 0.f});
}
