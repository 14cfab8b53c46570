// How a fighter finds its way past the player.
#include "engine/math/Noise.h"
#include "game/ambient/airwar/aircraft/BackgroundFighterFlybyController.h"

static constexpr Vec3 kUp{0, 1, 0};

// A fighter whose object no longer exists is dropped without a release, as there is nothing to
// give back. One that outlives maxLifeTime is released even if it never reached its exit.
bool BackgroundFighterFlybyController::Fly(FighterState& fighter) {
    if (!fighter.root) return false;
    fighter.elapsed += Time::Delta;
    if (fighter.elapsed < std::max(maxLifeTime, 1.f)) {
        Steer(fighter);
        Advance(fighter);
        if (!HasLeft(fighter)) return true;
    }
    SafeReleaseFighterState(fighter);
    return false;
}

void BackgroundFighterFlybyController::Steer(FighterState& fighter) {
    const Vec3 place = fighter.root->Position(), before = fighter.currentForward;
    Vec3 toPass = fighter.passPoint - place;
    // A pass point that lies behind the heading counts as passed too, so a fighter that misses it
    // flies on instead of circling back. The flag is never cleared.
    if (Length(toPass) <= std::max(passPointReachDistance, 1.f) || Dot(toPass, before) < 0)
        fighter.hasPassedPoint = true;
    if (fighter.isChaser) SetFiring(fighter, bool(fighter.chaseTarget));

    Vec3 wanted = DirectionOr(ResolveTargetPoint(fighter) - place, before);
    // The most it may turn in this frame: at 72 degrees per second and 0.02 seconds, 1.44 degrees.
    float turn = std::max(turnSpeedDeg, 0.f) * Time::Delta;
    fighter.currentForward =
        DirectionOr(TurnDirection(before, Wander(wanted, fighter.noiseSeed), turn), before);
    fighter.bank =
        MoveToward(fighter.bank, Bank(fighter, before), std::max(bankResponseSpeed, 0.f) * Time::Delta);
}

void BackgroundFighterFlybyController::Advance(FighterState& fighter) const {
    constexpr float kSmoothing = 9;  // per second
    SceneObject& body = *fighter.root;
    float wobble = std::sin(float(Time::Now + fighter.noiseSeed) * std::max(rollWobbleFrequency, 0.01f));
    float roll = fighter.bank + std::max(rollWobbleAngle, 0.f) * wobble;
    // The exponent makes the smoothing independent of the frame rate: a frame of 0.02 seconds
    // covers about 16% of the remaining rotation.
    body.SetRotation(Slerp(body.Rotation(), LookRotation(fighter.currentForward) * AxisAngle({0, 0, 1}, roll),
                           1 - std::exp(-kSmoothing * Time::Delta)));
    float fastest = std::max(flightSpeed + (fighter.isChaser ? chaserSpeedBonus : 0), 0.f);
    fighter.speed = MoveToward(fighter.speed, fastest, std::max(speedRamp, 0.f) * Time::Delta);
    // It moves along the nose of the body, which lags behind currentForward, so it never seems to
    // slide sideways. The rotation must therefore be set first.
    body.SetPosition(body.Position() + body.Forward() * (fighter.speed * Time::Delta));
}

bool BackgroundFighterFlybyController::HasLeft(const FighterState& fighter) {
    constexpr float kBeyond = 20;  // metres
    Vec3 toExit = fighter.exitPoint - fighter.root->Position();
    // Only the distance along the starting heading counts, so a fighter that drifted aside still
    // leaves.
    return fighter.hasPassedPoint && Dot(toExit, fighter.exitForward) < -kBeyond;
}

Vec3 BackgroundFighterFlybyController::ResolveTargetPoint(const FighterState& fighter) const {
    // A chaser that has lost its leader flies the same route as a single fighter.
    if (!fighter.chaseTarget) return fighter.hasPassedPoint ? fighter.exitPoint : fighter.passPoint;
    Vec3 ahead = DirectionOr(fighter.chaseTarget->Forward(), fighter.currentForward);
    Vec3 right = DirectionOr(Cross(kUp, ahead), {1, 0, 0});
    return fighter.chaseTarget->Position() + ahead * chaserAimForwardOffset + right * chaserAimSideOffset +
           kUp * chaserAimHeightOffset;
}

Vec3 BackgroundFighterFlybyController::Wander(Vec3 direction, float seed) const {
    float time = float(Time::Now) * std::max(noiseFrequency, 0.01f);
    // Noise of 0.5 gives no swing; 0.75 gives half of the allowed degrees.
    auto swing = [](float noise, float degrees) { return degrees * (noise - 0.5f) * 2; };
    direction = Rotate(AxisAngle(kUp, swing(Noise(seed, time), noiseYawDeg)), direction);
    Vec3 aside = Cross(kUp, direction);
    // With a heading that is almost vertical there is no usable sideways axis, so the pitch is
    // left out.
    if (Dot(aside, aside) > 1e-4f) {
        float pitch = swing(Noise(seed + 37.17f, time * 0.93f), noisePitchDeg);
        direction = Rotate(AxisAngle(Normalized(aside), pitch), direction);
    }
    return Normalized(direction);
}

// Leans the fighter into its turn.
float BackgroundFighterFlybyController::Bank(const FighterState& fighter, Vec3 headingBefore) const {
    Vec3 before = DirectionOr(Flat(headingBefore), {0, 0, 1});
    Vec3 now = DirectionOr(Flat(fighter.currentForward), before);
    // The lean grows with the share of the possible turn that was used: 0.72 of 1.44 degrees gives
    // half of bankAngleMax. The lower limit avoids a division by zero when turning is switched
    // off.
    float most = std::max(std::max(turnSpeedDeg, 0.f) * Time::Delta, 0.001f);
    return std::max(bankAngleMax, 0.f) * -std::clamp(SignedAngle(before, now) / most, -1.f, 1.f);
}
