#include "game/ui/map/locations/MapRail.h"

#include "engine/render/camera/VirtualCamera.h"
#include "engine/ui/Ui.h"

DESCRIBE(MapRail) {
    FIELDS(Length, FieldOfView);
    METHODS(SetValue);
}

// A narrow screen gets a larger vertical angle, or the places at the sides would be cut off.
void MapRail::OnFrame() {
    static constexpr float kWide = 16 / 9.f;
    float more = std::max(kWide * Ui::Screen.y / Ui::Screen.x, 1.f);
    float view = 2 * std::atan(std::tan(FieldOfView * kRadians / 2) * more) / kRadians;
    for (const Ref<VirtualCamera>& camera : Obj().GetComponentsInChildren<VirtualCamera>())
        camera->FieldOfView = view;
}
