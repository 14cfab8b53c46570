// What some kinds of weapons can do besides the main action. The holder asks the weapon for these interfaces
// and keeps them in a WeaponContext.
#pragma once

class AmmoDataSO;
class AmmoEntry;

class IWeaponSockets {
public:
    virtual ~IWeaponSockets() = default;

    Ref<SceneObject> ShootPoint;                     // the muzzle; looks along the barrel
    Ref<SceneObject> LeftHandPoint, RightHandPoint;  // each may carry a FingerPose
    bool IsHeavy = false;                            // the right hand goes to the holder's heavy-weapon point
    bool IsDual = false;                             // the animation alone places the hands
    Ref<SceneObject> LeftOwnerHand, RightOwnerHand;  // written by the holder
};

class IWeaponReloadable {
public:
    virtual ~IWeaponReloadable() = default;
    virtual int FillAmmo(int count) = 0;  // loads as much as fits and returns how much that was
    bool IsFull() const { return BulletMax > 0 && Bullets >= BulletMax; }

    int Bullets = 30, BulletMax = 30;  // in the magazine
    // Raised by the holder when the reload animation reaches each step.
    Hook<> StartReloadEvent, DumpReloadEvent, PutReloadEvent, ShutterReloadEvent, EndReloadEvent;
};

class IWeaponActionsLocker {
public:
    virtual ~IWeaponActionsLocker() = default;
    virtual bool SwapLock() const = 0;         // the holder can't switch weapons now
    virtual bool IsActionRunning() const = 0;  // the holder can't reload now

    bool LookOutControl = false;       // the weapon decides whether the holder looks out of cover
    bool LookOutControlState = false;  // what it decided
};

class IWeaponConsumable {
public:
    virtual ~IWeaponConsumable() = default;
    virtual int GetCount() const = 0;
    virtual void SetCount(int) = 0;

    std::shared_ptr<AmmoEntry> ConsumableEntry;  // the stock that each use takes from
};

class IWeaponThrow {
public:
    virtual ~IWeaponThrow() = default;
    virtual bool ThrowingAction() const = 0;
    virtual void ReleaseThrow() = 0;  // the hand opens
    virtual void CancelThrow() = 0;

    Event<> ThrowCompleted;
};

class IWeaponFireMode {
public:
    virtual ~IWeaponFireMode() = default;
    virtual void NextFireMode() {}
    virtual void PrevFireMode() {}
    virtual void SelectFireMode(int modeIndex) = 0;
    virtual int GetFireModeIndex() const { return 0; }

    bool CanSwitchFireMode = false;
};

class IWeaponScope {
public:
    virtual ~IWeaponScope() = default;
    virtual bool IsScoped() const = 0;
    virtual Ref<SceneObject> GetScopePoint() const = 0;
    virtual void EnterScopeView() = 0;
    virtual void ExitScopeView() = 0;
    virtual void EnterScopeMode() = 0;
    virtual void ExitScopeMode() = 0;
    virtual void ShowScopeMask() = 0;
    virtual void HideScopeMask() = 0;
};

// What the player's loadout tells a new weapon.
struct WeaponUserData {
    Ref<AmmoDataSO> Ammo;
    std::string CharmKey;   // empty: none
    int CustomDamage = -1;  // of each shot, instead of the item's; ignored unless above 0
};

class IWeaponUserData {
public:
    virtual ~IWeaponUserData() = default;
    virtual void ApplyWeaponUserData(const WeaponUserData&) = 0;
};
