// Another view over the player's shoulder. In cover the camera glides between places for hiding, throwing and
// aiming, and a finger or a target turns it. Outside cover it follows a point behind him.
#pragma once
#include "engine/animation/AimSolver.h"
#include "engine/ui/input/PointerHooks.h"
#include "game/core/Layers.h"
#include "game/core/components/movers/TransformFollowSwitcher.h"

class PlayerHumanoid;

class PlayerFreeCamera : public Component {
    COMPONENT(PlayerFreeCamera, Component)
public:
    enum class AimModes { User, Auto };

    Ref<PlayerHumanoid> Player;
    Ref<TransformFollowSwitcher> Follower;  // carries the camera
    Ref<SceneObject> BodyPivotTarget, BodyPivot, AimPivot;
    Ref<SceneObject> FollowPointTarget;  // where the camera wants to be
    Ref<SceneObject> FollowPoint;        // the same, but in front of any wall
    std::vector<int> CameraStuckLayers{Layers::Default, Layers::Ground};

    Ref<SceneObject> CombatPoint;  // moves between the places below
    Ref<SceneObject> StayAimL, StayHideL, StayThrowL, StayAimR, StayHideR, StayThrowR;
    Ref<SceneObject> SitAimL, SitHideL, SitAimR, SitHideR, StayEmpty;

    AimModes AimMode = AimModes::Auto;
    Ref<AimSolver> AutoAim;                                   // turns the aim pivot to the target
    Ref<PointerHooks> MoveInput;                              // finger drags that turn it in mode User
    float ToFollowSmoothDamp = 0.2f, InputSmoothDamp = 0.2f;  // seconds
    float ToAutoAimTime = 0.5f, ToThrowTime = 0.2f;
    float MaxVertivalAngle = 60, MaxHorizontalAngle = 60;  // degrees: to the sides; up and down
    float AnglePerScreenWidth = 90;
    float AutoAimSpeed = 0.5f;  // per second

    void SetAutoAimTarget(Ref<SceneObject> target);
    void SetLookAt(Ref<SceneObject> target) { _lookAt = target; }  // used outside cover

    void OnCreated() override;
    void OnFrame() override;
    void OnLateFrame() override;

private:
    struct Places {
        Ref<SceneObject> Hide, Throw, Aim;
    };
    Places FindPlaces() const;
    void PlaceFollowPoint();
    void PlaceCombatPoint();
    void Turn(Vec2 drag);

    Pose _followOffset;  // relative to the aim pivot
    Ref<SceneObject> _lookAt;
    float _autoAim = 0, _toThrow = 0;
    float _pitch = 0, _yaw = 0;
};
ENUM(PlayerFreeCamera::AimModes, User, Auto)
