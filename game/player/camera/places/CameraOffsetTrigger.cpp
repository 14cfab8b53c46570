/*
 * Moves the container's turn into its offsets on creation, then has the TriggerEvent on this
 * object give the container to the player's camera.
 */
#include "game/player/camera/places/CameraOffsetTrigger.h"

#include "game/core/components/TriggerEvent.h"
#include "game/player/camera/places/CameraOffsetContainer.h"

DESCRIBE(CameraOffsetTrigger) {
    FIELDS(OffsetContainer);
    NEEDS(OffsetContainer);
}

void CameraOffsetTrigger::OnCreated() {
    if (!OffsetContainer) return;
    SceneObject& container = OffsetContainer->Obj();
    // Read before the reset, which would lose it: a container at 90 degrees ends unturned, with
    // its offsets turned by 90.
    float turn = Yaw(container.Rotation());
    container.SetRotation({});
    OffsetContainer->TurnOffsets(turn);
    if (auto trigger = Obj().GetComponent<TriggerEvent>())
        trigger->EnterEvent.Add(OffsetContainer.Get(), &CameraOffsetContainer::SetToPlayer);
}
