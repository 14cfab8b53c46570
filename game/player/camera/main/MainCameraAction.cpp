/*
 * Switches the main view to an object and back through MainCameraSM. A plain switch is a single
 * call, while the two timed ways, there and back or turning the player's camera first, run as
 * routines that share the handle `_way`. ClearTracking stops the one that this handle holds and
 * takes the look-at point off the player's camera.
 */
#include "game/player/camera/main/MainCameraAction.h"

#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/PlayerCameraController.h"

DESCRIBE(MainCameraAction) {
    FIELDS(FlyTime, ClearTime, StayTime, TrackingLookAtTime, LookAtTarget, Group, SetEvent, ClearEvent,
           ReturnEvent);
    METHODS(SetTarget, ClearLayer, SetTargetAndReturn, (SetTargetWithTracking, Ref<SceneObject>),
            (SetTargetWithTracking, Ref<SceneObject>, Ref<SceneObject>), ClearTracking);
}

void MainCameraAction::SetTarget(Ref<SceneObject> target) {
    The<MainCameraSM>->SetCamera(target, Group, FlyTime);
    // Fires as the flight starts, not on arrival, and also if MainCameraSM ignores the target
    // because it has no virtual camera.
    SetEvent.Invoke();
}
void MainCameraAction::ClearLayer() {
    The<MainCameraSM>->ClearLayer(Group, ClearTime);
    ClearEvent.Invoke();
}

Routine MainCameraAction::GoAndReturn(Ref<SceneObject> target) {
    SetTarget(target);
    // The waits match the blends, so ReturnEvent comes when the view is back: with the defaults,
    // after 1 + 0 + 1 = 2 seconds.
    co_await Seconds{FlyTime};
    co_await Seconds{StayTime};
    ClearLayer();
    co_await Seconds{ClearTime};
    ReturnEvent.Invoke();
}

Routine MainCameraAction::TurnAndGo(Ref<SceneObject> target, Ref<SceneObject> lookAt) {
    auto player = The<PlayerHumanoid>;  // only exists in a level
    if (!player) {
        LogError(*this, "LevelManager is null");
        co_return;
    }
    Ref<PlayerCameraController> camera = player->PlayerCamera;
    camera->SetLookAt(lookAt, TrackingLookAtTime);
    co_await Seconds{TrackingLookAtTime};
    camera->SetVirtualCameraLookAt(lookAt);
    camera->SetLookAt(nullptr, 0);
    The<MainCameraSM>->SetCamera(target, MainCameraSM::CameraGroups::Cinematic, FlyTime);
}

void MainCameraAction::ClearTracking() {
    auto player = The<PlayerHumanoid>;
    if (player && _way) player->PlayerCamera->SetLookAt(nullptr, 0);
    StopRoutine(_way);  // it may not have set out yet
    if (player) player->PlayerCamera->SetVirtualCameraLookAt(nullptr);
}
