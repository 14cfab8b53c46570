// The player lays his weapon down and takes the one that lies in a case.
#pragma once
#include "game/core/ICondition.h"
#include "game/core/save/records/EquipmentSlots.h"
#include "game/levels/moments/CutPoint.h"
#include "game/weapons/Weapon.h"

class CutPoint_TakeWeaponFromCase : public CutPoint, public ICondition {
    COMPONENT(CutPoint_TakeWeaponFromCase, CutPoint)
public:
    EquipmentSlots TargetSlot = EquipmentSlots::Main;  // Special: the second slot
    Ref<Animator> Case;
    Ref<Weapon> WeaponInCase;
    Ref<SceneObject> StartCameraPoint, OpenCameraPoint;
    Hook<> TakeEvent, EndEvent;

    int GetTargetSlotIndex() const { return TargetSlot == EquipmentSlots::Special ? 1 : 0; }

    bool IsComplete() const override { return _end; }
    void OnStarted() override { GetShelter->Type = Shelter::ShelterType::Empty; }

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnUserAnimationEvent(std::string key) override;
    void OnBrokenOff() override { _end = true; }

private:
    Routine PlayIE();

    bool _end = false;
};
