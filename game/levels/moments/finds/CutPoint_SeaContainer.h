// A sea container with a padlock. The player may shoot it off for a video and then sees the reward.
#pragma once
#include "game/ambient/light/LightFader.h"
#include "game/characters/cover/WayPoint.h"
#include "game/core/ICondition.h"
#include "game/levels/moments/Cutscene.h"
#include "game/levels/rewards/DynamicRewardModules.h"
#include "game/player/targets/SelectableAttackTarget.h"
#include "game/weapons/damage/HitDamageDetector.h"

class CutPoint_SeaContainer : public Cutscene, public ICondition {
    COMPONENT(CutPoint_SeaContainer, Cutscene)
public:
    Ref<SelectableAttackTarget> ShootTarget;  // the lock, as a target to aim at
    Ref<::HitDamageDetector> HitDetector;     // detects hits on the lock
    Ref<SceneObject> LockCamera, GetRewardCamera;
    Ref<WayPoint> StayWayPoint;
    Ref<SceneObject> Content;            // shown once the lock is off
    Ref<SceneObject> ShootReadyObjects;  // shown while he may shoot
    Ref<::LightFader> LightFader;
    std::string Placement = "open_sea_container";
    bool RewardDialogAfterLock = false;  // the offer comes once the camera is back at the player, else before
    Ref<SceneObject> RewardPointer;
    Ref<Prefab> RewardDialogAsset;
    Ref<DynamicRewardModule> RewardModule;
    float LookAtTransition = 0.5f, ToLockTime = 0.5f, LockTime = 2, ToShotTime = 0.5f, WaitToRewardTime = 1,
          ToRewardTime = 1;  // seconds
    Hook<> StartEvent, CompleteEvent;

    bool IsComplete() const override { return _isComplete; }
    void OnStarted() override;

protected:
    void OnPlay() override;
    void OnBrokenOff() override { Complete(); }

private:
    Routine Open();
    Routine LookAtLock();
    Routine ReturnCamera();
    Routine Shoot();
    void SelectPreferedWeapon(Humanoid& humanoid);
    void OnHitted(DamageData);
    void Complete();

    bool _hitted = false, _isComplete = false, _canSwapWeapon = true;
};
