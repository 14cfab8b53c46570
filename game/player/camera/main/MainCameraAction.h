// For scenes: moves the view to an object and back.
#pragma once
#include "game/player/camera/main/MainCameraSM.h"

class MainCameraAction : public Component {
    COMPONENT(MainCameraAction, Component)
public:
    float FlyTime = 1, StayTime = 0, ClearTime = 1;  // seconds: there, at it, back
    float TrackingLookAtTime = 0.5f;                 // seconds: the player's camera first turns there
    Ref<SceneObject> LookAtTarget;                   // where it turns if no other point is given
    MainCameraSM::CameraGroups Group = MainCameraSM::CameraGroups::Cinematic;
    Hook<> SetEvent, ClearEvent, ReturnEvent;

    void SetTarget(Ref<SceneObject> target);
    void ClearLayer();
    void SetTargetAndReturn(Ref<SceneObject> target) { StartRoutine(_way, GoAndReturn(target)); }
    void SetTargetWithTracking(Ref<SceneObject> target) { SetTargetWithTracking(target, LookAtTarget); }
    void SetTargetWithTracking(Ref<SceneObject> target, Ref<SceneObject> lookAt) {
        StartRoutine(_way, TurnAndGo(target, lookAt));
    }
    void ClearTracking();

private:
    Routine GoAndReturn(Ref<SceneObject> target);
    Routine TurnAndGo(Ref<SceneObject> target, Ref<SceneObject> lookAt);

    RoutineHandle _way;
};
