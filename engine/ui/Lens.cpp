/*
 * Remembers the lens that was enabled last and tells whether a screen point lies outside its
 * circle; without one, nothing is hidden.
 */
#include "engine/ui/Lens.h"

#include "engine/ui/Ui.h"

namespace eng {

DESCRIBE(Lens) {
    FIELDS(Radius);
}

static PerRun<Ref<Lens>> gLens;

void Lens::OnEnabled() {
    *gLens = this;
}
void Lens::OnDisabled() {
    if (*gLens == this) *gLens = {};
}

bool Lens::Hides(Vec2 point) {
    const Ref<Lens>& lens = *gLens;
    Vec2 way = point - Ui::Screen * 0.5f;
    return lens && std::hypot(way.x, way.y) > lens->Radius * Ui::Screen.y;
}

}  // namespace eng
