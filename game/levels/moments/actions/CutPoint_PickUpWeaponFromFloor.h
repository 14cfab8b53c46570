// The camera looks at a weapon that lies on the floor; the player walks there, takes it and looks at it.
#pragma once
#include "game/core/SoldierMotions.h"
#include "game/levels/moments/Cutscene.h"
#include "game/weapons/Weapon.h"

class CutPoint_PickUpWeaponFromFloor : public Cutscene {
    COMPONENT(CutPoint_PickUpWeaponFromFloor, Cutscene)
public:
    Ref<WayPoint> WaitPoint, StayPoint;  // the player is put at the first and walks to the second
    bool HideWeaponOnStart = true;
    Ref<Weapon> TargetWeapon;
    Ref<SceneObject> WeaponGrabPoint;
    Ref<SceneObject> ScreenControlls;  // may be missing
    Ref<SceneObject> InitCamera, CameraOnWeapon, CameraTake, CameraInHandObserve;
    float _toWeaponCameraTime = 2, _toObserveCameraTime = 2, _toTakeCameraTime = 2, _stayToTakeTime = 1;
    SoldierMotion _takeAnimation = "PickUpWeaponFromFloor";
    Hook<> StartEvent, TakenEvent, EndEvent;

    void HideWeapon() { TargetWeapon->Obj().SetActive(false); }
    void ShowWeapon() { TargetWeapon->Obj().SetActive(true); }
    void TakeClick() { TakenEvent.Invoke(); }

    void OnCreated() override;

protected:
    void OnPlay() override;
    void OnUserAnimationEvent(std::string key) override;
    void OnBrokenOff() override;

private:
    Routine PickUp();
    Routine LookThere();
    Routine WalkThere();
    Routine TakeIt();
};
