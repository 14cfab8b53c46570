// Looks over the player's shoulder: from one place while he hides, from another while he looks out, and never
// through a wall. Levels and shelters choose the places.
#pragma once
#include "game/player/camera/PlayerCameraBodyPivot.h"
#include "game/player/camera/places/CameraOffsetContainer.h"
#include "game/player/camera/sight/CameraRoom.h"

class PlayerHumanoid;

class PlayerCameraController : public Component {
    COMPONENT(PlayerCameraController, Component)
public:
    Ref<SceneObject> AimPivot;  // kept at the side of his body on which he aims
    Ref<PlayerCameraBodyPivot> BodyPivotController;
    Ref<SceneObject> CameraTarget;              // carries his virtual camera; stands free in the world
    Ref<SceneObject> FollowPoint;               // a copy of the next one
    Ref<SceneObject> FollowBodyTarget;          // the point of his body that is followed
    std::vector<int> CameraStuckLayers{0, 10};  // what the camera does not pass through
    float CameraTargetSmooth = 4.15f;           // how fast it follows and turns, per second
    float ApplyOffsetSpeed = 3;                 // how fast it goes over to another offset, per second
    float NormalFieldOfView = 56, CombatFieldOfView = 35;  // degrees: far enemies are seen when he looks out
    Ref<CameraOffsetContainer> DefaultCameraOffset;        // until the level gives another
    Ref<CameraOffsetContainer> CurrentFollowOffset;

    Ref<PlayerHumanoid> Player;

    void Init(Ref<PlayerHumanoid> player);

    void SetCameraTarget(float time);  // the picture is his; seconds of the way there
    void SetFollowPointOffset(Ref<CameraOffsetContainer> container, bool force);
    void ResetFollowOffset() { SetFollowPointOffset(DefaultCameraOffset, false); }
    void ForceApplyFollowPointOffset();

    // ---- The player shall see something
    void SetLookAt(Ref<SceneObject> target, float transitionTime);  // none: his own view comes back
    void SetVirtualCameraLookAt(Ref<SceneObject> target);           // the rig looks there by itself

    void OnStarted() override;
    void OnFrame() override;
    void OnLateFrame() override;
    void OnDestroyed() override;

protected:
    virtual float LookingOut() const;  // 0: the place for looking on, 1: the one for shooting
    virtual Quat Between(Quat a, Quat b, float t) const { return Slerp(a, b, t); }

    Vec3 _currentOffset;

private:
    void StepHaste();
    void StepOffset();
    void StepTarget();
    void StepStuck();
    void StepLookAt();
    Vec3 FollowedPlace() const;
    Vec3 OwnPlace() const;
    Vec3 AheadOfHim() const;

    Ref<SceneObject> _lookAtTarget;
    float _lookAtTransition = 0, _lookAtTransitionTime = 0;
    CameraRoom _room;
    float _haste = 1;              // how many times as fast as usual it goes
    Vec3 _stuckPlace, _freePlace;  // the camera's, and the one that a wall keeps it from
    Quat _startLookAtRotation;
    Vec3 _targetNormalOffset, _targetCombatOffset;
    Quat _targetNormalRotation, _targetCombatRotation;
    std::optional<Quat> _currentOffsetRotation;
};
