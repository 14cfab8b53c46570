#include "game/ambient/surfaces/GroundFade.h"

DESCRIBE(GroundFade) {
    FIELDS(Height, Smoothness, GroundColor);
}

DESCRIBE(GroundFadeController) {}
DESCRIBE(GroundFadeGroupController) {
    FIELDS(Renderers);
}

void GroundFadeController::OnCreated() {
    auto renderer = Obj().GetComponent<MeshRenderer>();
    if (renderer && renderer->Material) WriteTo(renderer->OwnMaterial());
}

void GroundFadeGroupController::OnCreated() {
    std::map<const Material*, Material*> copyOf;  // renderers without a material share a plain one
    for (auto& renderer : Renderers) {
        if (!renderer) continue;
        Material*& copy = copyOf[renderer->Material.Get()];
        if (!copy) {
            _copies.push_back(renderer->Material ? renderer->Material->Copy() : std::make_unique<Material>());
            copy = _copies.back().get();
            WriteTo(*copy);
        }
        renderer->Material = copy;
    }
}
