/*
 * Hands its pair of offsets to the player's camera or to a CameraTarget, and can turn both markers
 * about the vertical line through its own position.
 */
#include "game/player/camera/places/CameraOffsetContainer.h"

#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/PlayerCameraController.h"
#include "game/player/camera/places/CameraTarget.h"

DESCRIBE(CameraOffsetContainer) {
    FIELDS(Target, DefaultOffset, ShootOffset);
    NEEDS(DefaultOffset, ShootOffset);
    METHODS(SetToPlayer, SetThisOffset);
}

void CameraOffsetContainer::TurnOffsets(float degrees) {
    // The markers themselves must move: the getters read their local positions, which turning the
    // container wouldn't change.
    for (const Ref<SceneObject>& offset : {DefaultOffset, ShootOffset})
        if (offset) offset->TurnAround(Obj().Position(), {0, 1, 0}, degrees);
}

void CameraOffsetContainer::SetToPlayer() {
    auto player = The<PlayerHumanoid>;
    if (player && player->PlayerCamera) player->PlayerCamera->SetFollowPointOffset(this, false);
}
void CameraOffsetContainer::SetThisOffset() {
    Target->SetOffset(this);
}
