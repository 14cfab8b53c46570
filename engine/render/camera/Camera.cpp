#include "engine/render/camera/Camera.h"

#include "engine/core/World.h"
#include "engine/core/log/Log.h"
#include "engine/ui/Ui.h"

namespace eng {

DESCRIBE(Camera) {
    FIELDS(FieldOfView, Near, Far, Target);
}

static std::vector<Camera*> gCameras;  // in the order in which they were enabled

void Camera::OnEnabled() {
    gCameras.push_back(this);
}
void Camera::OnDisabled() {
    std::erase(gCameras, this);
}
const std::vector<Camera*>& Camera::All() {
    return gCameras;
}
Camera* Camera::Main() {
    auto last =
        std::find_if(gCameras.rbegin(), gCameras.rend(), [](Camera* camera) { return !camera->Target; });
    return last == gCameras.rend() ? nullptr : *last;
}

// Half the width and height that the screen shows, one metre ahead. A narrow screen shows as much from side
// to side as a 4:3 screen.
static constexpr float kNarrowest = 4 / 3.f;
static Vec2 HalfView(float fieldOfView) {
    float aspect = Ui::Screen.x / std::max(Ui::Screen.y, 1.f);
    float up = std::tan(fieldOfView * kRadians / 2) * std::max(1.f, kNarrowest / std::max(aspect, 0.01f));
    return {up * aspect, up};
}
View Camera::Eye() const {
    float shown = Target ? FieldOfView : 2 * std::atan(HalfView(FieldOfView).y) / kRadians;
    return {Obj().World(), shown, Near, Far};
}
Vec3 Camera::ToScreen(Vec3 point) const {
    const Affine& eye = Obj().World();
    Vec3 way = point - eye.t;
    float depth = Dot(way, Normalized(eye.z));
    Vec2 half = HalfView(FieldOfView) * (std::fabs(depth) > 1e-6f ? depth : 1e-6f);
    Vec2 part{Dot(way, Normalized(eye.x)) / half.x, Dot(way, Normalized(eye.y)) / half.y};
    return {(part.x + 1) / 2 * Ui::Screen.x, (part.y + 1) / 2 * Ui::Screen.y, depth};
}
bool Camera::Shows(Vec3 point) const {
    Vec3 seen = ToScreen(point);
    return seen.z > 0 && seen.x > 0 && seen.y > 0 && seen.x < Ui::Screen.x && seen.y < Ui::Screen.y;
}
Camera::SightLine Camera::Through(Vec2 screenPoint) const {
    const Affine& eye = Obj().World();
    Vec2 half = HalfView(FieldOfView);
    float right = (screenPoint.x / std::max(Ui::Screen.x, 1.f) * 2 - 1) * half.x;
    float up = (screenPoint.y / std::max(Ui::Screen.y, 1.f) * 2 - 1) * half.y;
    return {eye.t, Normalized(Normalized(eye.z) + Normalized(eye.x) * right + Normalized(eye.y) * up)};
}

}  // namespace eng
