#include "game/ui/selection/SelectableObjectTapHandler.h"

#include "engine/physics/Physics.h"
#include "engine/render/camera/Camera.h"
#include "engine/ui/Ui.h"

DESCRIBE(SelectableObjectTapHandler) {
    FIELDS(ClickEvent, Use, DragCancelDistance, _clickLongTreshold);
}

static Ref<SceneObject> ObjectAt(Vec2 point, uint32_t layers = kRayLayers) {
    Camera* camera = Camera::Main();
    if (!camera) return {};
    auto [from, direction] = camera->Through(point);
    auto hit = Physics::Ray(from, direction, camera->Far, {.Layers = layers});
    return hit ? hit->Object : nullptr;
}
bool SelectableObjectTapHandler::OverColliderCheck(Vec2 screenPosition,
                                                   const std::vector<int>& ignoredLayers) {
    return bool(ObjectAt(screenPosition, ~LayerBits(ignoredLayers)));
}

void SelectableObjectTapHandler::OnFrame() {
    std::vector<const Finger*> fingers = Use.Fingers();
    if (fingers.size() != 1) return;
    const Finger& finger = *fingers[0];
    if (finger.Down) {
        _fingerDownTarget = ObjectAt(finger.Position);
        _swiped = false;
        _pressTime = Time::Now;
    }
    if (Length(finger.Movement) > DragCancelDistance * Ui::DotsPerInch) _swiped = true;
    if (!finger.Up || _swiped || Time::Now - _pressTime >= _clickLongTreshold) return;
    Ref<SceneObject> target = std::exchange(_fingerDownTarget, nullptr);
    ClickEvent.Invoke(target == ObjectAt(finger.Position) ? target : nullptr);
}
