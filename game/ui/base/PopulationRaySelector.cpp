#include "game/ui/base/PopulationRaySelector.h"

#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/render/camera/Camera.h"
#include "game/ui/base/IsoCameraMover.h"

DESCRIBE(PopulationRaySelector) {
    FIELDS(CameraMover, CastMask);
    NEEDS(CameraMover);
}

void PopulationRaySelector::OnFrame() {
    auto fingers = CameraMover->Touches.Fingers();
    if (!CameraMover->InputActive || fingers.size() != 1 || !Camera::Main()) {
        _hitTransform = nullptr;
        return;
    }
    constexpr float kReach = 10000;  // metres
    const Finger& finger = *fingers[0];
    if (finger.Down) {
        auto [from, direction] = Camera::Main()->Through(finger.Position);
        auto hit = Physics::Ray(from, direction, kReach, {.Layers = LayerBits(CastMask), .Triggers = false});
        _hitTransform = hit ? hit->Object : nullptr;
    }
    if (finger.Up) CameraMover->SetFollowTarget(std::exchange(_hitTransform, nullptr));
}
