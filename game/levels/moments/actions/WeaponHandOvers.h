// The player gets another weapon: out of a case, or from the hands of somebody who fell.
#pragma once
#include "game/core/ICondition.h"
#include "game/core/save/records/EquipmentSlots.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/levels/moments/CutPoint.h"
#include "game/levels/moments/Cutscene.h"

// Starts PlayIE when an actor enters and serves as a condition that is complete once the swap has
// ended or was broken off.
class CutPoint_TakeWeaponFromCase : public CutPoint, public ICondition {
    COMPONENT(CutPoint_TakeWeaponFromCase, CutPoint)
public:
    EquipmentSlots TargetSlot = EquipmentSlots::Main;  // Special: his second place
    Ref<Animator> Case;
    Ref<Weapon> WeaponInCase;
    Ref<SceneObject> StartCameraPoint, OpenCameraPoint;
    Hook<> TakeEvent, EndEvent;

    // Special gives 1; Main and every other value give 0.
    int GetTargetSlotIndex() const { return TargetSlot == EquipmentSlots::Special ? 1 : 0; }

    bool IsComplete() const override { return _end; }
    SceneObject* GetConditionObject() const override { return &Obj(); }
    // Replaces whatever type the shelter had when the level starts.
    void OnStarted() override { GetShelter->Type = Shelter::ShelterType::Empty; }

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnUserAnimationEvent(std::string key) override;
    // Counts as complete even though the weapon may not have been taken, so a level waiting on
    // this condition isn't stuck.
    void OnBrokenOff() override { _end = true; }

private:
    Routine PlayIE();

    bool _end = false;
};

// Puts the player near a weapon on the floor and has him walk to it and take it into slot 0. It
// can be played directly or by Cutscene_BotDropWeaponAfterDeath.
class CutPoint_PickUpWeaponFromFloor : public Cutscene {
    COMPONENT(CutPoint_PickUpWeaponFromFloor, Cutscene)
public:
    Ref<WayPoint> WaitPoint, StayPoint;  // he is put at the first and walks to the second
    bool HideWeaponOnStart = true;
    Ref<Weapon> TargetWeapon;
    Ref<SceneObject> WeaponGrabPoint;
    Ref<SceneObject> ScreenControlls;  // may be missing
    Ref<SceneObject> InitCamera, CameraOnWeapon, CameraTake, CameraInHandObserve;
    // In seconds. _toWeaponCameraTime and _stayToTakeTime also hold up the routine; the other two
    // only set how long a camera move lasts.
    float _toWeaponCameraTime = 2, _toObserveCameraTime = 2, _toTakeCameraTime = 2, _stayToTakeTime = 1;
    StateName _takeAnimation = "PickUpWeaponFromFloor";
    Hook<> StartEvent, TakenEvent, EndEvent;

    // Needs TargetWeapon to be assigned, as does ShowWeapon.
    void HideWeapon() { TargetWeapon->Obj().SetActive(false); }
    void ShowWeapon() { TargetWeapon->Obj().SetActive(true); }
    // Fires the same event as PickUp, but doesn't move the routine on.
    void TakeClick() { TakenEvent.Invoke(); }

    void OnCreated() override;

protected:
    void OnPlay() override;
    // Nothing is left to do here: PickUp and OnBrokenOff give the controls back themselves.
    void OnEnd() override {}
    void OnUserAnimationEvent(std::string key) override;
    void OnBrokenOff() override;

private:
    Routine PickUp();
    Routine WalkThere();
};

// When he dies, his weapon flies to the place where the player picks it up.
class Cutscene_BotDropWeaponAfterDeath : public Component {
    COMPONENT(Cutscene_BotDropWeaponAfterDeath, Component)
public:
    Ref<HumanoidBot> Bot;
    Ref<CutPoint_PickUpWeaponFromFloor> GetWeaponCutscene;
    Ref<SceneObject> DeathCamera;
    // By default 0.7 + 2 + 0.1 + 2 make 4.8 seconds from the death to the pick-up.
    // ToDeathCameraTime runs alongside and adds nothing.
    float ToDeathCameraTime = 1, WeaponDropDelay = 0.7f, WeaponStartTransitionDelay = 2,
          WeaponTransitionTime = 0.1f, DelayToGetWeapon = 2;  // seconds
    Hook<> StartEvent, EndEvent;

    void Drop() { StartRoutine(DropIE()); }

    void OnStarted() override;

private:
    Routine DropIE();
    Routine FlyToPlace(Ref<SceneObject> weapon);
    void OnDead(DamageData) { Drop(); }
};
