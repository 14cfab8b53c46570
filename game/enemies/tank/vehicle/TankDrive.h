// Drives a tank on flat ground. Two standing commands control it: one says where to drive, the other where to
// turn. It never rolls backwards.
#pragma once

class TankDrive : public Component {
    COMPONENT(TankDrive, Component)
public:
    enum class TurnTypes { Center, LeftTrack, RightTrack };  // the part that stands still during the turn

    Ref<SceneObject> TrackPivotLeft, TrackPivotRight;

    // ---- Metres and seconds
    float DriveSpeed = 3, DriveAcceleration = 2, DriveDeceleration = 4;
    float MinStopDistance = 0.5f, StopDistancePadding = 0.2f;
    float ReachDistance = 0.1f;          // it stops this near to a point
    float PassThroughReachDistance = 1;  // a point where it doesn't stop counts as passed this near
    float CurrentMoveSpeed = 0;

    // ---- Degrees and seconds: while it drives, and on the spot
    float DriveTurnSpeed = 50, DriveTurnMinSpeed = 12, DriveTurnAcceleration = 50, DriveTurnDeceleration = 90,
          DriveTurnSlowAngle = 30;
    float StayTurnSpeed = 30, StayTurnMinSpeed = 10, StayTurnAcceleration = 30, StayTurnDeceleration = 60,
          StayTurnSlowAngle = 30;
    float TurnTolerance = 1;       // closer than this, it counts as facing the right way
    float MaxDriveAngle = 45;      // if it is further off, it must turn before it drives
    float CurrentRotateSpeed = 0;  // above 0: clockwise, seen from above

    // ---- Commands. Each stays until it is replaced or cleared.
    void TurnToDirection(Vec3 direction, bool turnInPlace);
    void TurnToDirectionByLeftTrack(Vec3 direction, bool turnInPlace);
    void TurnToDirectionByRightTrack(Vec3 direction, bool turnInPlace);
    void TurnToDirectionByTrack(Vec3 direction, bool turnInPlace);  // about the track on that side
    void DriveToDirection(Vec3 direction, float distanceToTarget, bool shouldSlowDown);
    void StopDrive() { _driveCommand = {}; }
    void StopTurn() { _turnCommand = {}; }
    void ResetDriveStopContext() { _driveStopContext = {}; }
    void ResetState();  // it stands still at once

    // ---- Questions
    static bool HasDirection(Vec3 way) { return Dot(way, way) > 0.0001f; }  // false: the vector is too short
    bool IsAlignedToDirection(Vec3 direction) const;
    bool NeedTurnBeforeMove(Vec3 direction) const;
    bool IsPointReached(float distanceToTarget, bool shouldSlowDown) const;
    float GetStopDistance() const;
    // The turn slows down over its last `slowAngle` degrees.
    static float GetTargetRotateSpeed(float angle, float maxSpeed, float minSpeed, float slowAngle);

    void OnFrame() override {
        UpdateTurn();
        UpdateDrive();
    }

private:
    struct DriveCommand {
        bool HasCommand = false;
        Vec3 Direction;  // flat, of length 1
        float DistanceToTarget = 0;
        bool ShouldSlowDown = false;
    };
    struct TurnCommand {
        bool HasCommand = false;
        Vec3 Direction;
        bool TurnInPlace = false;
        TurnTypes TurnType = TurnTypes::Center;
    };
    struct DriveStopContext {  // where it began to brake
        bool IsActive = false;
        float StartDistance = 0, StartSpeed = 0;
    };

    void TurnToDirectionInternal(Vec3 direction, bool turnInPlace, TurnTypes turnType);
    float AngleTo(Vec3 direction) const;
    float UpdateMoveSpeed(float target, float rate);
    float UpdateRotateSpeed(float target, float rate);
    Ref<SceneObject> GetTurnPivot(TurnTypes) const;
    void UpdateTurn();
    void Turn(float degrees, TurnTypes);
    void UpdateDrive();
    float BaseSpeed();

    DriveCommand _driveCommand;
    TurnCommand _turnCommand;
    DriveStopContext _driveStopContext;
};
