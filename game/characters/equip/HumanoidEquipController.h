// Chooses which of the carried weapons is in the hands and changes it: with the animations of drawing and
// putting away, or at once.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/weapons/Weapon.h"

class Humanoid;
class HumanoidWeaponsController;
class Inventory;
class WeaponAnimatorController;

class HumanoidEquipController : public Component {
    COMPONENT(HumanoidEquipController, Component)
public:
    bool BlockSwitchInMotion = true;  // no weapon change while he runs
    Hook<> StartSwapEvent, EndSwapEvent;
    Hook<int> ChangedEvent;  // the slot after a change; -1: none
    Hook<int> ShowEvent;     // the slot of the weapon he has taken; -1: one from the world
    Hook<> HideEvent;        // the hands are empty
    Ref<AudioClip> ShowSound, HideSound;
    Ref<AudioSource> EquipAudio;
    bool DropOnDead = true;
    float DropOnDeadProbability = 50;                   // percent
    float DropOnDeadForceMin = 3, DropOnDeadForce = 5;  // metres per second, upwards
    float DropOnDeadTorque = 20;                        // radians per second about each axis

    int SelectedSlot = -1;  // the held weapon's slot; -1: no weapon, or not one of his own
    int LastSelectedSlot = -1;
    bool SwapAction = false;  // a change is going on
    bool CanSwapWeapon = true;

    void Init(Ref<Humanoid> owner, Ref<Inventory> inventory);
    Ref<Weapon> SelectedWeapon() const;
    bool IsHidingWeapon() const { return SwapAction && !_nextWeaponSwapBuffer; }

    // ---- With animation. They return false when a change isn't possible now.
    bool SelectWeapon(int slot);
    bool SelectWeapon(Ref<Weapon>);
    bool SelectLastWeapon() { return SelectWeapon(LastSelectedSlot); }
    bool TrySwapWeapon(Ref<Weapon>);  // none: puts the current one away
    bool HideWeapon();
    bool CanSwitch() const;
    bool CanSelectWeaponByAmmo(const Ref<Weapon>&) const;

    // ---- At once
    void ForceSelectWeapon(Ref<Weapon>);
    void ForceSelectWeapon(int slot);
    void ForceEquip(Ref<Weapon>, int slot);
    void ForceHideWeapon(bool drop);
    void RestoreWeapon() { ForceEquip(SelectedWeapon(), SelectedSlot); }
    void InterruptWeaponState();
    void ForceEndSwap();
    void DisableWeaponLayer();

    // ---- Dropping
    void DropSelected(Vec3 velocity, Vec3 angularVelocity);
    void DropFromSlot(int slot, Vec3 velocity, Vec3 angularVelocity);
    int FindSlotWithWeapon() const;
    int ResolveWeaponSlot(const Ref<Weapon>&) const;

private:
    Ref<Weapon> WeaponIn(int slot) const;
    Routine Swap(Ref<Weapon> next);
    void StopSwap();
    Routine Hide();
    Routine Show(Ref<Weapon> weapon, int slot);
    void EmptyHands(const Ref<Weapon>& weapon, bool drop);
    Routine Settle(Ref<Weapon> weapon, Pose from);
    void Grip(const Ref<Weapon>&);
    void Ungrip(const Ref<Weapon>&, bool drop);
    void PlaySound(const Ref<AudioClip>&);
    void OnUsedUp(Ref<Weapon>);
    void OnHealthChanged(float);

    Ref<Humanoid> _owner;
    Ref<Inventory> _inventory;
    Ref<HumanoidWeaponsController> _weaponController;
    Ref<WeaponAnimatorController> _weaponAnimator;
    Ref<Weapon> _nextWeaponSwapBuffer;
    RoutineHandle _weaponSwapCoroutine;
};
