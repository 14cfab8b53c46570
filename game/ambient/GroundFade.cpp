/*
 * Gives the fade's values to renderers once, on creation. They go into one renderer's overrides,
 * into its own material, or into copies shared within a group, so the original materials stay
 * unchanged.
 */
#include "game/ambient/GroundFade.h"

DESCRIBE(GroundFade) {
    FIELDS(Height, Smoothness, GroundColor);
}
DESCRIBE(GPUIFadeController) {}
DESCRIBE(GroundFadeController) {}
DESCRIBE(GroundFadeGroupController) {
    FIELDS(Renderers);
}

void GPUIFadeController::OnCreated() {
    if (auto renderer = Obj().GetComponent<MeshRenderer>()) WriteTo(renderer->Overrides);
}

void GroundFadeController::OnCreated() {
    auto renderer = Obj().GetComponent<MeshRenderer>();
    if (renderer && renderer->Material) WriteTo(renderer->OwnMaterial());
}

void GroundFadeGroupController::OnCreated() {
    std::map<const Material*, Material*> copyOf;  // of none: a plain one
    for (auto& renderer : Renderers) {
        if (!renderer) continue;
        // Renderers that shared a material go on sharing its copy: five renderers with two
        // materials make two copies. _copies owns them; the map only finds them.
        Material*& copy = copyOf[renderer->Material.Get()];
        if (!copy) {
            _copies.push_back(renderer->Material ? renderer->Material->Copy() : std::make_unique<Material>());
            copy = _copies.back().get();
            WriteTo(*copy);
        }
        renderer->Material = copy;
    }
}
