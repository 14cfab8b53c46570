// The player leaps from his cover to another in slow motion, and may aim and fire on the way. The flight is
// computed: the animations only hold a pose.
#pragma once
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/cover/WayPoint.h"
#include "game/core/ICondition.h"
#include "game/core/time/GameTime.h"
#include "game/levels/moments/Cutscene.h"
#include "game/weapons/Weapon.h"

class Cutscene_JumpShot : public Cutscene, public ICondition {
    COMPONENT(Cutscene_JumpShot, Cutscene)
public:
    struct JumpData {
        HumanoidAnimation::AnimationState Jump, Fall;
        Vec3 PoleTarget;  // to which the aiming body's elbow is drawn
    };

    float OutDamageMultiplier = 2;
    bool SlowmotionEnable = true;
    GameTimeScaleData SlowmotionData = GameTimeScaleData::CreateDefault();
    float MoveSpeed = 0.5f;     // metres per second of game time
    float BallisticHeight = 2;  // metres
    Curve BallisticHeightCurve{{{0, 0}, {0.25f, 1}, {1, 0}}};
    float RotationCompleteTransition = 0.4f;  // the part of the way in which he turns
    float FallStartDistanceToEnd = 1.5f;      // metres
    float PoleWeight = 0.5f;
    JumpData JumpLeftData, JumpRightData;
    Ref<WayPoint> EndPoint;

    bool IsComplete() const override { return _isEnd; }

protected:
    void OnPlay() override;
    void OnEnd() override;
    void OnBrokenOff() override;

private:
    struct Before {  // what the player gets back at the end
        bool IsTaken = false;
        bool CanSwapWeapon = true, IgnoreConsumption = false;
        float DamageMultiplier = 1, PoleWeight = 0, ClampWeight = 0;
        Vec3 PolePlace;
        Ref<Weapon> Held;
    };

    Routine Leap();
    Routine Fly(Pose start, Pose end);
    void TakeOver();
    void GiveHimBack();
    void StartFall();
    bool IsLandingLeft(Vec3 end) const;
    Vec3 BallisticPlace(Vec3 start, Vec3 end, float part) const;
    void StopSlowmotion();

    bool _isEnd = false, _fell = false;
    const JumpData* _jumpAnim = nullptr;
    GameTime::ScaleRequest _slowmotionRequest;
    Before _before;
};
RECORD(Cutscene_JumpShot::JumpData, Jump, Fall, PoleTarget)
