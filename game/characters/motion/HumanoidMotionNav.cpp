#include "game/characters/motion/HumanoidMotionNav.h"

#include "game/characters/Humanoid.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/core/Order.h"

DESCRIBE(HumanoidMotionNav) {
    FIELDS(Agent, StoppingDistance, RotationSpeed, RunSpeed, WalkSpeed, CrouchSpeed, MinDistanceForMove,
           MoveAnimationDistance, StayCoverMoveAnimationDistance, ApplyCameraOffsetsByDistance,
           ApplyCameraOffsetsDistance);
    NEEDS(Agent);
    ORDER(Order::Motion);
}

static constexpr float kAgentStoppingDistance = 0.05f, kThere = 0.1f;  // metres
static constexpr float kCaughtUp = 0.3f;                               // metres, for a cover that moves
static constexpr float kLongestSettingOut = 2;                         // seconds

Vec3 HumanoidMotionNav::CommandData::TargetPosition() const {
    return WayPoint ? WayPoint->Obj().Position() : Point;
}
bool HumanoidMotionNav::HasShelterTarget() const {
    return _command.WayPoint && _command.WayPoint->HasShelter();
}

void HumanoidMotionNav::Init(Ref<Humanoid> owner) {
    HumanoidMotion::Init(owner);
    _command = {};
    if (!Agent) return;
    Agent->UpdateRotation = false;
    Agent->UpdatePosition = true;
    Agent->CrossLinks = false;
    Agent->StoppingDistance = kAgentStoppingDistance;
    SetMoveMode(MoveMode);
}

void HumanoidMotionNav::Enable() {
    if (Agent) Agent->SetEnabled(true);
}
void HumanoidMotionNav::Disable() {
    StopRoutine(_offMeshLinkCor);
    if (Agent) Agent->SetEnabled(false);
}

// Assumes an even pace, and braking at the end.
float HumanoidMotionNav::SecondsToGo() const {
    float speed = Length(Velocity()), rest = Agent ? Agent->RemainingDistance() : 0;
    if (speed < 0.1f) return 0;
    float braking = speed * speed / (2 * Agent->Acceleration);
    return std::max(rest - braking, 0.f) / speed + speed / Agent->Acceleration;
}

Vec3 HumanoidMotionNav::PlaceIn(float seconds) const {
    return Agent && IsMoving() ? Agent->PlaceAhead(Agent->Speed * seconds) : Obj().Position();
}

void HumanoidMotionNav::SetMoveMode(MoveModes moveMode) {
    MoveMode = moveMode;
    if (!Agent) return;
    Agent->Speed = moveMode == MoveModes::Run    ? RunSpeed
                   : moveMode == MoveModes::Walk ? WalkSpeed
                                                 : CrouchSpeed;
}

// ---- Orders
void HumanoidMotionNav::MoveToPoint(Vec3 point) {
    Send({.Point = point});
}
void HumanoidMotionNav::MoveToPoint(Ref<WayPoint> wayPoint) {
    if (!wayPoint) return LogError(*this, "WayPoint is null");
    Send({.Point = wayPoint->Obj().Position(), .WayPoint = wayPoint});
}
void HumanoidMotionNav::TeleportToPoint(Ref<WayPoint> wayPoint) {
    if (!wayPoint) return LogError(*this, "WayPoint is null");
    Send({.IsTeleport = true, .Point = wayPoint->Obj().Position(), .WayPoint = wayPoint});
}

void HumanoidMotionNav::Send(CommandData command) {
    if (!TakesOrders()) return;
    Interrupt();
    uint32_t order = ++_order;
    _command = command;
    ClearFlags();
    PrepareMoveEvent.Invoke(_command.WayPoint);
    if (order == _order) StartRoutine(_executionCor, Execute(order));
}

void HumanoidMotionNav::ClearFlags() {
    _cameraOffsetsApplied = _destinationTransitionStarted = _wayPointEntryHandled = false;
    _destinationTransitionStartFrame = 0;
}

// A character who gets his next order at a point that he only passes keeps running.
void HumanoidMotionNav::Interrupt() {
    bool keepPath = _command.WayPoint && !HasShelterTarget() && _wayPointEntryHandled;
    StopRoutine(_executionCor);
    _needStopping = false;
    if (!keepPath) _useMoveAnimation = false;
    ClearFlags();
    Cancel(keepPath);
}

void HumanoidMotionNav::Cancel(bool keepPath) {
    bool wasRunning = _command.State == CommandStates::Run;
    if (_command.State != CommandStates::Completed) _command.State = CommandStates::Canceled;
    if (!keepPath && TakesOrders()) {
        Agent->IsStopped = true;
        Agent->ResetPath();
    }
    if (wasRunning) CancelEvent.Invoke();
}

void HumanoidMotionNav::CancelCommand() {
    Interrupt();
    State = MotionState::Idle;
}

void HumanoidMotionNav::ForceStop() {
    StopRoutine(_executionCor);
    StopRoutine(_offMeshLinkCor);  // it would pull him out of the scene that is taking control
    _needStopping = _useMoveAnimation = false;
    ClearFlags();
    Cancel(false);
    State = MotionState::Idle;
    TellAnimator();
}

void HumanoidMotionNav::BeginManualControl() {
    ForceStop();
    Disable();
}
void HumanoidMotionNav::EndManualControl() {
    if (!Agent) return;
    Enable();
    Agent->Warp(Obj().Position());
    Agent->IsStopped = true;
    Agent->ResetPath();
    _command = {};
}

// ---- Carrying out one order
bool HumanoidMotionNav::IsPreparationComplete() const {
    auto cover = Owner->Cover();
    if (!cover) return true;
    return !cover->InCoverTransition() &&
           (!cover->InCover() || cover->IsCurrentTargetCover(_command.WayPoint));
}

Routine HumanoidMotionNav::Execute(uint32_t order) {
    State = MotionState::Preparing;
    if (Agent->IsOnLink()) {
        StartLink();
        while (Agent->IsOnLink()) co_await NextFrame{};
    }
    _command.State = CommandStates::Run;
    while (Runs(order) && !IsPreparationComplete()) co_await NextFrame{};
    if (!Runs(order)) co_return;
    if (_command.IsTeleport) co_return Teleport();

    if (_command.WayPoint) _command.WayPoint->OnIncoming(&Obj());
    if (!Runs(order)) co_return;
    bool isThere = _command.WayPoint && Length(_command.TargetPosition() - Obj().Position()) <= kThere;
    if (!isThere) {
        if (!Agent->HasPath()) Agent->IsStopped = true;
        bool isNearMesh = Agent->SetDestination(_command.TargetPosition());
        while (Agent->PathPending()) co_await NextFrame{};
        if (!isNearMesh || Agent->Status() != PathStatus::Complete) {
            State = MotionState::Idle;
            co_return Cancel(false);
        }
    }
    float distance = isThere ? 0 : Length(Agent->Destination() - Obj().Position());
    if (distance < MinDistanceForMove) co_await ArriveWithoutWalking(order);
    else co_await Walk(order);
    if (Runs(order)) Complete();
}

void HumanoidMotionNav::Teleport() {
    Agent->Warp(_command.TargetPosition());
    Agent->IsStopped = true;
    if (HasShelterTarget()) BeginArrival();
    _command.State = CommandStates::Completed;
    State = MotionState::Destination;
    TeleportEvent.Invoke();
}

Routine HumanoidMotionNav::ArriveWithoutWalking(uint32_t order) {
    if (HasShelterTarget()) {
        BeginArrival();
        while (!CanCompleteDestination()) co_await NextFrame{};
    } else {
        EnterWayPoint();
    }
    if (Runs(order)) Agent->Warp(_command.TargetPosition());
}

Routine HumanoidMotionNav::Walk(uint32_t order) {
    // The running animation starts first; he moves once it plays.
    bool toStanding =
        HasShelterTarget() && _command.WayPoint->ChildShelter->Type == Shelter::ShelterType::Stay;
    _useMoveAnimation = Length(Agent->Destination() - Obj().Position()) >=
                        (toStanding ? StayCoverMoveAnimationDistance : MoveAnimationDistance);
    State = MotionState::Moving;
    MoveEvent.Invoke();
    if (!Runs(order)) co_return;
    TellAnimator();
    if (_useMoveAnimation)
        for (float waited = 0; waited < kLongestSettingOut && !IsMoveLoopPlaying(); waited += Time::Delta)
            co_await NextFrame{};
    Agent->IsStopped = false;

    Vec3 goal = _command.TargetPosition(), last = goal;
    for (;; co_await NextFrame{}) {
        Vec3 now = _command.TargetPosition();
        bool moves = now != std::exchange(last, now);
        if (Length(now - goal) > kThere && !Agent->IsOnLink()) Agent->SetDestination(goal = now);
        if (Agent->IsOnLink()) StartLink();
        float rest = Agent->RemainingDistance();
        ComeNearer(order, rest);
        if (!Runs(order)) co_return;
        bool isThere = !Agent->PathPending() && Agent->Status() == PathStatus::Complete &&
                       rest <= (moves ? kCaughtUp : kAgentStoppingDistance + 0.001f);
        if (isThere && CanCompleteDestination()) co_return;
    }
}

void HumanoidMotionNav::ComeNearer(uint32_t order, float rest) {
    float fast = WalkSpeed + (RunSpeed - WalkSpeed) * 0.5f;
    if (rest > StoppingDistance && Length(Agent->Velocity()) > fast) _needStopping = true;
    bool isNear = ApplyCameraOffsetsByDistance && rest < ApplyCameraOffsetsDistance;
    if (_command.WayPoint && isNear && !std::exchange(_cameraOffsetsApplied, true))
        CameraOffsetEvent.Invoke(_command.WayPoint);
    if (!Runs(order) || rest >= StoppingDistance) return;
    EnterWayPoint();
    if (!Runs(order) || _destinationTransitionStarted) return;
    if (_needStopping || HasShelterTarget()) BeginArrival();
}

bool HumanoidMotionNav::IsMoveLoopPlaying() const {
    return Owner->GetAnimator().HasTag(HumanoidAnimation::HashTag_MoveLoop);
}

// ---- Arriving
void HumanoidMotionNav::BeginArrival() {
    bool stops = std::exchange(_needStopping, false);
    _destinationTransitionStarted = true;
    _destinationTransitionStartFrame = Time::Frame;
    if (stops) State = MotionState::Stopping;
    if (_command.WayPoint) DestinationTransitionEvent.Invoke(_command.WayPoint);
    TellAnimator();
}

// Before he may arrive, the animator must have had the cover's pose for a frame.
bool HumanoidMotionNav::CanCompleteDestination() const {
    return !HasShelterTarget() || !_destinationTransitionStarted ||
           _destinationTransitionStartFrame != Time::Frame;
}

void HumanoidMotionNav::Complete() {
    uint32_t order = _order;
    _command.State = CommandStates::Completed;
    Agent->IsStopped = true;
    Agent->ResetPath();
    _needStopping = _useMoveAnimation = false;
    State = MotionState::Destination;
    DestinationEvent.Invoke();
    if (order == _order) EnterWayPoint();
}

// A point without a shelter is entered once for each order: as soon as he is near it.
void HumanoidMotionNav::EnterWayPoint() {
    if (!_command.WayPoint || HasShelterTarget() || std::exchange(_wayPointEntryHandled, true)) return;
    _command.WayPoint->Enter(&Obj());
}

// ---- Links: windows, low walls
void HumanoidMotionNav::StartLink() {
    if (!_offMeshLinkCor) StartRoutine(_offMeshLinkCor, CrossLink());
}

Routine HumanoidMotionNav::CrossLink() {
    struct End {  // also runs when the crossing is interrupted
        Ref<HumanoidMotionNav> Motion;
        ~End() {
            if (Motion) Motion->LeaveLink();
        }
    } end{this};
    Agent->UpdatePosition = false;
    Vec3 from = Obj().Position(), to = Agent->LinkEnd();
    float duration = Length(to - from) / std::max(Agent->Speed, 0.01f);
    for (float part = 0; part < 1;) {
        part += Progress(Time::Delta, duration);
        Vec3 place = Lerp(from, to, Clamp01(part));
        Obj().SetPosition(place);
        Agent->SetNextPosition(place);
        if (part < 1) co_await NextFrame{};
    }
    Agent->CompleteLink();
    if (_command.State == CommandStates::Run) Agent->SetDestination(_command.TargetPosition());
}

void HumanoidMotionNav::LeaveLink() {
    if (!Agent) return;
    if (Agent->IsLive() && Agent->IsOnLink()) {
        LogError(*this, "Линк прерван");
        Agent->CompleteLink();
    }
    Agent->UpdatePosition = true;
}

// ---- Each frame
void HumanoidMotionNav::OnFrame() {
    if (!Owner || !Owner->IsAlive()) return;
    if (IsMoving()) Turn();
    if (MoveMode == MoveModes::Run) _moveAnimationValue = 1;
    if (MoveMode == MoveModes::Walk) _moveAnimationValue = 0.5f;
    TellAnimator();
}

void HumanoidMotionNav::Turn() {
    Vec3 way = Flat(Agent->IsOnLink() ? Agent->LinkEnd() - Obj().Position() : Agent->Velocity());
    if (Dot(way, way) <= 0.05f) return;
    Obj().SetRotation(Slerp(Obj().Rotation(), LookRotation(way), Clamp01(Time::Delta * RotationSpeed)));
}

void HumanoidMotionNav::TellAnimator() {
    Animator& animator = Owner->GetAnimator();
    bool setsOut = State == MotionState::Preparing && Agent && Agent->HasPath() && !Agent->IsStopped;
    animator.SetBool("IsMove", _useMoveAnimation && (State == MotionState::Moving || setsOut));
    animator.SetBool("IsStopping", State == MotionState::Stopping);
    animator.SetFloat("MoveValue", _moveAnimationValue, 0.15f, Time::Delta);
}
