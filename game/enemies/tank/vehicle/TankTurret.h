// A tank's turret and its gun: the turret turns to the target; once it nearly faces it, the gun tips.
// Without a target the gun sways with the tank.
#pragma once

class TankVehicle;

class TankTurret : public Component {
    COMPONENT(TankTurret, Component)
public:
    enum class AxisDirections { X, XNeg, Y, YNeg, Z, ZNeg };  // of a part's own space
    enum class AimTargetTypes {
        None,         // the turret stays, the gun keeps its height
        DefaultPose,  // as they are at rest
        Transform,
        Position,
        Direction,
    };

    Ref<SceneObject> Parent;  // the turret becomes its child
    Ref<SceneObject> TurretTransform, GunTransform;
    Ref<SceneObject> AimOrigin;  // where the gun aims from; if not set, the gun's own position
    AxisDirections TurretForwardAxis = AxisDirections::Z, TurretYawAxis = AxisDirections::Y;
    AxisDirections GunForwardAxis = AxisDirections::Z;
    AxisDirections GunPitchAxis = AxisDirections::Z;  // must be changed: about Z the gun never tips

    // ---- Degrees and seconds
    float YawSpeed = 60, YawMinSpeed = 10, YawAcceleration = 180, YawDeceleration = 240, YawSlowAngle = 25;
    float PitchSpeed = 40, PitchMinSpeed = 8, PitchAcceleration = 120, PitchDeceleration = 180,
          PitchSlowAngle = 20;
    float PitchStartYawTolerance = 10;   // the gun waits until the turret is this near
    float MinPitch = -5, MaxPitch = 20;  // about the pitch axis
    float SwayPitchFromMove = 2;         // for each metre per second squared
    float SwayPitchFromTurn = 0.02f;     // for each degree per second
    float SwayMaxPitch = 6, SwaySpring = 20, SwayDamping = 6;
    float CurrentYawSpeed = 0, CurrentPitchSpeed = 0;

    void Init(Ref<TankVehicle> tank);
    void SetTarget(Ref<SceneObject> target) { _aimContext = {AimTargetTypes::Transform, target, {}, {}}; }
    void SetTargetPosition(Vec3 point) { _aimContext = {AimTargetTypes::Position, {}, point, {}}; }
    void SetTargetDirection(Vec3 way) { _aimContext = {AimTargetTypes::Direction, {}, {}, way}; }
    void ResetTarget();
    void ResetPose() { _aimContext = {AimTargetTypes::DefaultPose, {}, {}, {}}; }

    bool IsAimed(float yawTolerance, float pitchTolerance) const;  // false without a target
    Vec3 GetTurretForward() const;
    float GetCurrentGunPitch() const;
    float GetYawAngleToTarget(Vec3 worldDirection) const;  // how far the turret is off
    float GetPitchAngleToTarget(Vec3 worldDirection) const;

    void OnFrame() override;

private:
    struct AimContext {
        AimTargetTypes TargetType = AimTargetTypes::None;
        Ref<SceneObject> Target;
        Vec3 TargetPosition, TargetDirection;
    };

    bool HasAim() const { return _aimContext.TargetType > AimTargetTypes::DefaultPose; }
    Vec3 GetAimDirection(Vec3 origin) const;
    Vec3 GetPitchOriginPosition() const;
    float GetGunPitchToDirection(Vec3 worldDirection) const;
    Vec3 GetDefaultYawDirection() const;
    Quat GetWorldRotationToDirection(const SceneObject& part, AxisDirections axis, Vec3 worldDirection) const;
    void UpdateYawSpeed(float target);
    void UpdatePitchSpeed(float target);
    void Sway();
    void UpdateYaw(Vec3 worldDirection);
    void UpdatePitch(float pitch);
    void Aim();

    Ref<TankVehicle> _tank;
    AimContext _aimContext;
    float _lastMoveSpeed = 0, _swayPitch = 0, _swayPitchVelocity = 0;
    float _nonePitch = 0;  // the pitch that the gun keeps without a target
};
ENUM(TankTurret::AxisDirections, X, XNeg, Y, YNeg, Z, ZNeg)
