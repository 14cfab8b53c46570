#include "game/player/camera/CameraOffsetContainer.h"

#include "game/core/Services.h"
#include "game/core/components/TriggerEvent.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/CameraTarget.h"
#include "game/player/camera/PlayerCameraController.h"

DESCRIBE(CameraOffsetContainer) {
    FIELDS(Target, DefaultOffset, ShootOffset);
    METHODS(SetToPlayer, SetThisOffset);
}
DESCRIBE(CameraOffsetTrigger) {
    FIELDS(OffsetContainer);
}
DESCRIBE(CameraOffestRotator) {
    FIELDS(DefaultOffset, ShootOffset, RotateAround, RotateAngle);
    METHODS(RotateOffset);
}

void CameraOffsetContainer::SetToPlayer() {
    auto player = The<PlayerHumanoid>;
    if (player && player->PlayerCamera) player->PlayerCamera->SetFollowPointOffset(this, false);
}
void CameraOffsetContainer::SetThisOffset() {
    Target->SetOffset(this);
}

void CameraOffsetTrigger::OnCreated() {
    if (!OffsetContainer) return;
    SceneObject& container = OffsetContainer->Obj();
    float turn = Yaw(container.Rotation());
    container.SetRotation({});
    for (const Ref<SceneObject>& offset : {OffsetContainer->DefaultOffset, OffsetContainer->ShootOffset})
        if (offset) offset->TurnAround(container.Position(), {0, 1, 0}, turn);
    if (auto trigger = Obj().GetComponent<TriggerEvent>())
        trigger->EnterEvent.Add(OffsetContainer.Get(), &CameraOffsetContainer::SetToPlayer);
}

void CameraOffestRotator::RotateOffset() {
    for (const Ref<SceneObject>& offset : {DefaultOffset, ShootOffset})
        if (offset) offset->TurnAround(RotateAround->Position(), {0, 1, 0}, RotateAngle);
}
