/*
 * Casts a ray through a screen point, from the camera beside the most recently enabled component,
 * and yields the object it hits or null.
 */
#include "engine/ui/input/ColliderPointers.h"

#include "engine/physics/Physics.h"
#include "engine/render/camera/Camera.h"

namespace eng {

DESCRIBE(ColliderPointers) {
    FIELDS(Layers, Reach);
}

static std::vector<ColliderPointers*> gAll;  // the one that was enabled last counts

void ColliderPointers::OnEnabled() {
    gAll.push_back(this);
}
void ColliderPointers::OnDisabled() {
    std::erase(gAll, this);
}

SceneObject* ColliderPointers::HitTest(Vec2 screenPoint) {
    // Only the last entry is asked: if its object has no live camera, the earlier ones don't step
    // in.
    auto camera = gAll.empty() ? Ref<Camera>() : gAll.back()->Obj().GetComponent<Camera>();
    if (!camera || !camera->IsLive()) return nullptr;
    const ColliderPointers& own = *gAll.back();
    auto [from, direction] = camera->Through(screenPoint);
    auto hit = Physics::Ray(from, direction, own.Reach,
                            {.Layers = own.Layers.empty() ? kRayLayers : LayerBits(own.Layers)});
    return hit ? hit->Object.Get() : nullptr;
}

}  // namespace eng
