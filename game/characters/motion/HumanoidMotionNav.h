// Walks a character over the navigation mesh: out of his cover, along the path, over links, and into the pose
// of the next shelter before he has come to a halt.
#pragma once
#include "engine/navigation/NavAgent.h"
#include "game/characters/motion/HumanoidMotion.h"

class HumanoidMotionNav : public HumanoidMotion {
    COMPONENT(HumanoidMotionNav, HumanoidMotion)
public:
    enum class CommandStates { None, Run, Completed, Canceled };
    struct CommandData {
        CommandStates State = CommandStates::None;
        bool IsTeleport = false;
        Vec3 Point;
        Ref<::WayPoint> WayPoint;  // if there is none, or it was destroyed, Point is the goal

        Vec3 TargetPosition() const;
    };

    Ref<NavAgent> Agent;
    float StoppingDistance = 1.5f;  // metres before the end at which the arrival begins
    float RotationSpeed = 10;
    float RunSpeed = 4.1f, WalkSpeed = 2, CrouchSpeed = 1;  // metres per second
    float MinDistanceForMove = 0.1f;                        // nearer points are reached without a step
    float MoveAnimationDistance = 0.5f;                     // shorter ways need no running animation
    float StayCoverMoveAnimationDistance = 1.5f;            // the same for the way to a standing cover
    bool ApplyCameraOffsetsByDistance = false;
    float ApplyCameraOffsetsDistance = 1.5f;

    void Init(Ref<Humanoid> owner) override;
    bool TakesOrders() const override { return Agent && Agent->IsLive(); }
    void Enable() override;
    void Disable() override;
    Ref<WayPoint> GetCurrentTarget() const override { return _command.WayPoint; }
    Vec3 Velocity() const override { return Agent ? Agent->Velocity() : Vec3{}; }
    float SecondsToGo() const override;
    Vec3 PlaceIn(float seconds) const override;
    void SetMoveMode(MoveModes) override;
    void MoveToPoint(Ref<WayPoint>) override;
    void MoveToPoint(Vec3) override;
    void TeleportToPoint(Ref<WayPoint>) override;
    void ForceStop() override;
    void BeginManualControl() override;
    void EndManualControl() override;
    void CancelCommand();

    void OnFrame() override;

private:
    bool HasShelterTarget() const;

    void Send(CommandData);
    void Interrupt();
    void Cancel(bool keepPath);
    void ClearFlags();
    // Listeners may give a new order while they handle an event, so check this after raising one.
    bool Runs(uint32_t order) const { return order == _order && _command.State == CommandStates::Run; }
    bool IsPreparationComplete() const;

    Routine Execute(uint32_t order);
    Routine Walk(uint32_t order);
    void ComeNearer(uint32_t order, float rest);  // raises the events due at this distance; `rest`: metres
    Routine ArriveWithoutWalking(uint32_t order);
    bool IsMoveLoopPlaying() const;
    void Teleport();
    void BeginArrival();
    bool CanCompleteDestination() const;
    void Complete();
    void EnterWayPoint();

    void StartLink();
    Routine CrossLink();
    void LeaveLink();
    void Turn();
    void TellAnimator();

    CommandData _command;
    uint32_t _order = 0;  // number of the current order
    bool _cameraOffsetsApplied = false;
    bool _destinationTransitionStarted = false;
    bool _wayPointEntryHandled = false;
    uint64_t _destinationTransitionStartFrame = 0;
    float _moveAnimationValue = 0;
    bool _needStopping = false;      // he ran so fast that a halt needs a motion
    bool _useMoveAnimation = false;  // the way is long enough for the running animation
    RoutineHandle _executionCor, _offMeshLinkCor;
};
