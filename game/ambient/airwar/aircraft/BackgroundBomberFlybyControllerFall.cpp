// What happens to a bomber that was hit in the formation.
#include "game/ambient/airwar/aircraft/BackgroundBomberFlybyController.h"

// Moves a random bomber from the formation's list to the falling ones. Bombers that no longer
// exist are removed first, so the choice can't hit one of them.
bool BackgroundBomberFlybyController::DropOneBomber() {
    std::erase_if(activeBombers, [](const BomberReference& one) { return !one.bomber; });
    if (activeBombers.empty()) return false;
    auto chosen = activeBombers.begin() + Random::Range(0, int(activeBombers.size()));
    FallingBomberState state{.Bomber = chosen->bomber, .CrashFx = chosen->crashFx};
    activeBombers.erase(chosen);
    scheduledAutoDropDistance.reset();  // one is enough

    if (state.CrashFx) state.CrashFx->PlayPreFall();
    // Detached, or the formation would carry it along while it moves by itself.
    state.Bomber->SetParentKeepingWorld(nullptr);
    // Starts at the formation's speed, so there is no jump. From 75 to 95 at 12 per second then
    // takes about 1.7 seconds of diving.
    state.CurrentSpeed = formationSpeed > 0 ? formationSpeed : std::max(fallingSpeed, 0.f);
    // By default 187 to 253 degrees per second, either way round.
    state.SpinSpeed = std::max(fallSpinSpeedDeg, 0.f) * RandomSide() * Random::Range(0.85f, 1.15f);
    state.DelayRemaining = std::max(preDropFxDelay, 0.f);
    fallingBombers.push_back(state);
    return true;
}

void BackgroundBomberFlybyController::UpdateFallingBombers() {
    if (Time::Delta <= 0 || fallingBombers.empty()) return;
    Ref<SceneObject> player = aircraftCoordinator ? aircraftCoordinator->PlayerTransform() : nullptr;
    float ground = (player ? *player : Obj()).Position().y;
    // Goes backwards, so that erasing one doesn't shift those still to be visited.
    for (size_t i = fallingBombers.size(); i-- > 0;) {
        FallingBomberState& state = fallingBombers[i];
        if (state.Bomber && Fall(state, ground)) continue;
        if (state.Bomber) FinalizeDroppedBomber(state);
        fallingBombers.erase(fallingBombers.begin() + long(i));
    }
}

// Flies straight on until the delay is over, then steers and moves each frame until the bomber is
// at or below the ground height.
bool BackgroundBomberFlybyController::Fall(FallingBomberState& state, float ground) {
    SceneObject& bomber = *state.Bomber;
    auto advance = [&] {
        bomber.SetPosition(bomber.Position() + bomber.Forward() * (state.CurrentSpeed * Time::Delta));
    };
    if (state.DelayRemaining > 0) {
        state.DelayRemaining -= Time::Delta;
        advance();
        if (state.DelayRemaining > 0) return true;
    }
    // Chosen once, where the dive begins, so the bomber heads for a fixed point.
    if (!state.CrashTarget) state.CrashTarget = ChooseCrashTarget(bomber, ground);
    if (bomber.Position().y <= ground) return false;
    Steer(state);
    advance();
    return bomber.Position().y > ground;
}

// Takes a point ahead and below, but always under the ground height. With the ground at 0 and a
// bomber at 200, 160 down would end at 40; `below` is 40, so the target is put at -40.
Vec3 BackgroundBomberFlybyController::ChooseCrashTarget(const SceneObject& bomber, float ground) const {
    Vec3 target = bomber.Position() + HeadingOf(bomber) * std::max(fallCrashForwardDistance, 1.f);
    target.y -= std::max(fallCrashDownDistance, 1.f);
    float below = std::max(std::fabs(fallCrashDownDistance) * 0.25f, 10.f);  // so that it reaches the ground
    target.y = std::min(target.y, ground - below);
    return target;
}

void BackgroundBomberFlybyController::Steer(FallingBomberState& state) {
    SceneObject& bomber = *state.Bomber;
    Vec3 heading = HeadingOf(bomber), wanted = Normalized(*state.CrashTarget - bomber.Position());
    if (wanted != Vec3{})
        heading = TurnDirection(heading, wanted, std::max(fallTurnSpeedDeg, 0.f) * Time::Delta);
    float least = std::clamp(minFallDownwardComponent, 0.01f, 0.6f);
    // Keeps the wanted heading pointing down a little, even if the target is level with the bomber
    // or above it.
    if (heading.y > -least) {
        heading.y = -least;
        heading = Normalized(heading);
    }
    state.SpinAngle += state.SpinSpeed * Time::Delta;
    constexpr float kSmoothing = 8;  // per second
    // The spin turns about the bomber's own forward axis, so it doesn't change the wanted heading.
    Quat target = LookRotation(heading) * AxisAngle({0, 0, 1}, state.SpinAngle);
    // The exponential makes the smoothing independent of the frame rate: a frame of 0.1 seconds
    // covers about 55 percent of what is left.
    bomber.SetRotation(Slerp(bomber.Rotation(), target, 1 - std::exp(-kSmoothing * Time::Delta)));
    state.CurrentSpeed = MoveToward(state.CurrentSpeed, std::max(fallingSpeed, 0.f),
                                    std::max(fallSpeedRamp, 0.f) * Time::Delta);
}

Vec3 BackgroundBomberFlybyController::HeadingOf(const SceneObject& bomber) const {
    return DirectionOr(bomber.Forward(), DirectionOr(activeFormationMoveDirection, {0, 0, 1}));
}

// Hides the bomber and puts it back under the formation, where it stays until the release restores
// its place.
void BackgroundBomberFlybyController::FinalizeDroppedBomber(FallingBomberState& state) {
    if (state.CrashFx) state.CrashFx->ResetForPoolRelease();
    if (activeFormationRoot) state.Bomber->SetParentKeepingWorld(activeFormationRoot.Get());
    state.Bomber->SetActive(false);
}
