// Handles a character's weapon: attaches it to the hand, aims it, pulls its trigger and reloads it.
#pragma once
#include "game/weapons/WeaponContext.h"

class Humanoid;
class HumanoidBody;
class WeaponAnimatorController;

class HumanoidWeaponsController : public Component {
    COMPONENT(HumanoidWeaponsController, Component)
public:
    enum class ThrowPointSides { LeftSit, RightSit, LeftStay, RightStay };

    Ref<SceneObject> HeavyWeaponPoint;  // where the right hand holds a heavy weapon
    Hook<> StartReloadEvent, EndReloadEvent, CancelReloadEvent;
    Hook<> ShootEvent, ThrowedEvent, ActionCanceledEvent;
    Hook<> AfterWeaponUpdateEvent;

    WeaponContext Context;         // the held weapon
    bool MainActionInput = false;  // fire now; written in each frame by the combat controller
    bool IsReloading = false;
    bool WantsLeftIK = false, WantsRightIK = false;  // the hand should be on the weapon
    ThrowPointSides ThrowSide = ThrowPointSides::RightStay;

    void Init(Ref<Humanoid> owner);

    // ---- The ammunition for each weapon; a weapon without an entry reloads for free
    void RegisterAmmoEntry(Ref<Weapon>, std::shared_ptr<AmmoEntry>);
    std::shared_ptr<AmmoEntry> GetAmmoEntry(const Ref<Weapon>&) const;

    void ApplyWeapon(Ref<Weapon>);  // none: empty hands. Only the equip controller calls it.
    void StartWeaponTransition();
    void EndWeaponTransition();
    void DisableWantsIK() { WantsLeftIK = WantsRightIK = false; }
    void RestoreWantsIK() {
        WantsLeftIK = _canUseLeftHand;
        WantsRightIK = _canUseRightHand;
    }
    AimPoseOffsetData GetWeaponAimOffset() const;

    bool CanReload() const;
    void Reload();
    void CancelReload();
    void FillAmmo();
    void CancelMainAction() { _cancelMainAction = true; }  // the action ends without a shot or throw
    void SetThrowSide(ThrowPointSides side) { ThrowSide = side; }
    void SwitchFireMode(int index);
    void OnMainActionCanceled() { ActionCanceledEvent.Invoke(); }

    void OnCreated() override;
    void OnFrame() override;
    void OnLateFrame() override;

private:
    void TakeHands();
    void Attach();
    void Detach();
    void PlaceThrowOrigin();
    void OnAfterIk();
    void FeedMainAction(bool input);
    void OnShoot();
    void OnThrown() { ThrowedEvent.Invoke(); }
    void OnAnimatorEvent(std::string key);
    void OnReloadStateLeft(std::string key);
    void PrepareHandsForReload();
    void PullMagazine(WeaponMagazine&);
    void EndReload();
    void LeaveReload();

    Ref<Humanoid> _owner;
    Ref<HumanoidBody> _body;
    Ref<WeaponAnimatorController> _weaponAnimator;
    std::vector<std::pair<Ref<Weapon>, std::shared_ptr<AmmoEntry>>> _ammoEntries;
    bool _weaponTransitionActive = false;
    bool _canUseLeftHand = false, _canUseRightHand = false;
    bool _cancelMainAction = false, _lastMainActionInput = false;
};
