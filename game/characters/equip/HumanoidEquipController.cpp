/*
 * Moves weapons between the inventory, the hands and the ground. An animated change passes the
 * checks in TrySwapWeapon and runs Swap as a coroutine, which awaits Hide and then Show;
 * ForceEquip and ForceHideWeapon stop that coroutine and do the work within one call. Both ways
 * attach and detach through the weapons controller's ApplyWeapon. SelectedWeapon reads that
 * controller's context, while SelectedSlot is kept here, so the two must be changed together. Init
 * has to come first, because the other methods use the owner and the controllers unchecked.
 */
#include "game/characters/equip/HumanoidEquipController.h"

#include "engine/math/Random.h"
#include "engine/physics/Rigidbody.h"
#include "game/characters/Humanoid.h"
#include "game/characters/animation/WeaponAnimatorController.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Layers.h"
#include "game/weapons/WeaponCapabilities.h"
#include "game/weapons/damage/IAlive.h"

DESCRIBE(HumanoidEquipController) {
    FIELDS(BlockSwitchInMotion, StartSwapEvent, EndSwapEvent, ChangedEvent, ShowEvent, HideEvent, ShowSound,
           HideSound, EquipAudio, DropOnDead, DropOnDeadProbability, DropOnDeadForceMin, DropOnDeadForce,
           DropOnDeadTorque);
    METHODS(SelectLastWeapon, HideWeapon, ForceHideWeapon, RestoreWeapon, InterruptWeaponState,
            (ForceSelectWeapon, int));
}

void HumanoidEquipController::Init(Ref<Humanoid> owner, Ref<Inventory> inventory) {
    _owner = owner;
    _inventory = inventory;
    _weaponController = owner->WeaponController;
    _weaponAnimator = owner->Body->WeaponAnimator;
    if (auto health = owner->Health())
        health->IHealthChangedEvent.Add(this, &HumanoidEquipController::OnHealthChanged);
}

Ref<Weapon> HumanoidEquipController::SelectedWeapon() const {
    return _weaponController ? _weaponController->Context.Weapon : nullptr;
}
Ref<Weapon> HumanoidEquipController::WeaponIn(int slot) const {
    bool isThere = _inventory && _inventory->IsSlotContainsItem(slot);
    return isThere ? Cast<Weapon>(_inventory->Slots[size_t(slot)].Item.Get()) : nullptr;
}
int HumanoidEquipController::ResolveWeaponSlot(const Ref<Weapon>& weapon) const {
    return _inventory ? _inventory->ContainsInInventory(weapon.Get()) : -1;
}
int HumanoidEquipController::FindSlotWithWeapon() const {
    for (int i = 0; _inventory && i < _inventory->SlotsCount(); ++i)
        if (_inventory->IsSlotContainsItem(i)) return i;
    return -1;
}

// ---- Choosing
bool HumanoidEquipController::CanSwitch() const {
    bool isOnTheWay = BlockSwitchInMotion && _owner->Motion && _owner->Motion->IsMoving();
    return _owner->IsAlive() && !isOnTheWay && CanSwapWeapon && !_weaponController->Context.SwapLock();
}

// A consumable with a count of 0 is refused. A reloadable weapon with no bullets still passes if
// its reserve has ammunition, or if no reserve was registered for it, since reloading then fills
// it without taking from anything.
bool HumanoidEquipController::CanSelectWeaponByAmmo(const Ref<Weapon>& weapon) const {
    if (!weapon) return false;
    if (auto* consumable = Cast<IWeaponConsumable>(weapon.Get()); consumable && consumable->GetCount() <= 0)
        return false;
    auto* reloadable = Cast<IWeaponReloadable>(weapon.Get());
    if (!reloadable || reloadable->Bullets > 0) return true;
    auto reserve = _weaponController->GetAmmoEntry(weapon);
    return !reserve || reserve->HasAmmo();
}

bool HumanoidEquipController::SelectWeapon(int slot) {
    return SelectWeapon(WeaponIn(slot));
}
bool HumanoidEquipController::SelectWeapon(Ref<Weapon> weapon) {
    return CanSelectWeaponByAmmo(weapon) && TrySwapWeapon(weapon);
}
bool HumanoidEquipController::HideWeapon() {
    return SelectedWeapon() && TrySwapWeapon(nullptr);
}
bool HumanoidEquipController::TrySwapWeapon(Ref<Weapon> weapon) {
    // Putting away with empty hands is refused here too, because a null weapon equals the null
    // SelectedWeapon. A request made during a running change is not queued.
    if (!CanSwitch() || SwapAction || weapon == SelectedWeapon()) return false;
    StartRoutine(_weaponSwapCoroutine, Swap(weapon));
    return true;
}

// ---- With animation
Routine HumanoidEquipController::Swap(Ref<Weapon> next) {
    // A weapon without a slot leaves the remembered slot alone, so SelectLastWeapon still leads to
    // one he carries.
    if (SelectedSlot != -1) LastSelectedSlot = SelectedSlot;
    SwapAction = true;
    // Null here while SwapAction is set means that he is only putting the weapon away, which is
    // what IsHidingWeapon tests. ForceEndSwap reads it to know which weapon was coming.
    _nextWeaponSwapBuffer = next;
    _weaponController->CancelReload();
    _weaponController->StartWeaponTransition();
    StartSwapEvent.Invoke();
    int slot = ResolveWeaponSlot(next);
    co_await Hide();
    if (next) co_await Show(next, slot);
    else SelectedSlot = -1;
    // Cleared before the events, so that their listeners find the change finished and are not
    // refused by SwapAction.
    _nextWeaponSwapBuffer = nullptr;
    SwapAction = false;
    _weaponController->EndWeaponTransition();
    EndSwapEvent.Invoke();
    ChangedEvent.Invoke(SelectedSlot);
}

void HumanoidEquipController::EmptyHands(const Ref<Weapon>& weapon, bool drop) {
    _weaponAnimator->SetEquipType(0);
    // This must come before the inventory takes the weapon: detaching clears the weapon's parent
    // and would pull it off its carrying place again. If the inventory doesn't take it, it falls.
    _weaponController->ApplyWeapon(nullptr);
    bool isAway = !drop && _inventory && _inventory->TryAttachToInventory(weapon);
    Ungrip(weapon, !isAway);
}

// A weapon with a slot is holstered, one from the world is let go after a quarter of a second, and
// one on a stand is let go at once. HideEvent comes even if the hands were empty from the start.
Routine HumanoidEquipController::Hide() {
    Ref<Weapon> weapon = SelectedWeapon();
    if (weapon && ResolveWeaponSlot(weapon) >= 0) {
        _weaponAnimator->Holster(*weapon, false);
        PlaySound(HideSound);
        WeaponLayerData times = _weaponAnimator->GetLayerConfigByWeapon(*weapon);
        co_await Seconds{times.ToUngripTime};
        // Taken before EmptyHands moves the weapon to its carrying place, so that Settle can glide
        // from where the hand held it.
        Pose held = weapon ? weapon->Obj().Pose() : Pose{};  // the weapon may have been destroyed
        EmptyHands(weapon, false);
        StartRoutine(Settle(weapon, held));
        co_await Seconds{times.ToHolsterTime};
    } else if (weapon) {
        if (!weapon->WeaponOnStand) {
            _weaponAnimator->HolsterOutside();
            co_await Seconds{0.25};
        }
        EmptyHands(weapon, true);
    }
    SelectedSlot = -1;
    HideEvent.Invoke();
}

Routine HumanoidEquipController::Show(Ref<Weapon> weapon, int slot) {
    _weaponAnimator->SetEquipType(int(weapon->EquipType));
    WeaponLayerData times = _weaponAnimator->GetLayerConfigByWeapon(*weapon);
    if (slot >= 0) {
        _weaponAnimator->Equip(*weapon, _inventory->Slots[size_t(slot)].CarryType);
        co_await Seconds{times.ToGripTime};
        PlaySound(ShowSound);
    } else {
        // The wait is the holster time less half a second, but not below zero: 0.8 gives 0.3
        // seconds, and 0.4 gives none.
        co_await Seconds{std::max(times.ToHolsterTime - 0.5f, 0.f)};
        _weaponAnimator->EquipOutside();
        co_await Seconds{0.2};
    }
    if (!weapon) co_return;  // the weapon was destroyed meanwhile
    Pose carried = weapon->Obj().Pose();
    _weaponController->ApplyWeapon(weapon);
    // Not awaited, so the glide runs during the rest of the drawing animation.
    StartRoutine(Settle(weapon, carried));
    Grip(weapon);
    // The weapon counts as selected from the moment of the grip, while ShowEvent waits until the
    // drawing has ended.
    SelectedSlot = slot;
    if (slot >= 0) co_await Seconds{times.ToEquipTime};
    ShowEvent.Invoke(SelectedSlot);
}

// The hand never quite reaches the place where the weapon hangs, so the weapon glides the rest of the way.
Routine HumanoidEquipController::Settle(Ref<Weapon> weapon, Pose from) {
    constexpr float kSettleTime = 0.2f;  // seconds
    if (!weapon) co_return;
    Ref<SceneObject> hold = weapon->Obj().Parent();
    if (!hold) co_return;
    // The start is converted into the holder's space, so the glide follows a moving hand. The end
    // is the local pose that attaching has already set.
    const Pose start{InversePoint(hold->World(), from.Position), Inverse(hold->Rotation()) * from.Rotation};
    const Pose end{weapon->Obj().LocalPosition(), weapon->Obj().LocalRotation()};
    // The glide ends when the weapon is destroyed or gets another parent; otherwise it would keep
    // writing a local pose meant for the former holder.
    for (float time = Time::Delta; weapon && weapon->Obj().Parent() == hold; time += Time::Delta) {
        float way = SmoothStep(Progress(time, kSettleTime));
        weapon->Obj().SetLocalPosition(Lerp(start.Position, end.Position, way));
        weapon->Obj().SetLocalRotation(Slerp(start.Rotation, end.Rotation, way));
        if (way == 1) break;
        co_await NextFrame{};
    }
}

void HumanoidEquipController::PlaySound(const Ref<AudioClip>& clip) {
    if (EquipAudio && clip) EquipAudio->PlayOneShot(clip);
}

// ---- At once
void HumanoidEquipController::ForceSelectWeapon(Ref<Weapon> weapon) {
    if (weapon) ForceEquip(weapon, ResolveWeaponSlot(weapon));
}
void HumanoidEquipController::ForceSelectWeapon(int slot) {
    if (Ref<Weapon> weapon = WeaponIn(slot)) ForceEquip(weapon, slot);
}

// This also works for the weapon already in his hands, as RestoreWeapon needs: it is put away and
// then gripped again. The arguments are copies, so they outlast the reset in ForceHideWeapon.
// Listeners get ChangedEvent twice, first with -1 and then with the slot.
void HumanoidEquipController::ForceEquip(Ref<Weapon> weapon, int slot) {
    if (!weapon) return;
    ForceHideWeapon(false);
    _weaponAnimator->SetEquipType(int(weapon->EquipType));
    _weaponController->ApplyWeapon(weapon);
    _weaponAnimator->EquipForce(weapon->EquipType);
    Grip(weapon);
    SelectedSlot = slot;
    ShowEvent.Invoke(slot);
    ChangedEvent.Invoke(SelectedSlot);
}

// Clears only the routine and its flags. EndSwapEvent is left to changes that run to their end,
// and ForceHideWeapon ends the weapon transition itself.
void HumanoidEquipController::StopSwap() {
    StopRoutine(_weaponSwapCoroutine);
    _nextWeaponSwapBuffer = nullptr;
    SwapAction = false;
}

void HumanoidEquipController::ForceHideWeapon(bool drop) {
    StopSwap();
    if (Ref<Weapon> weapon = SelectedWeapon()) {
        _weaponAnimator->ToNone();
        EmptyHands(weapon, drop);
    } else {
        _weaponAnimator->SetEquipType(0);
        _weaponController->ApplyWeapon(nullptr);
    }
    // If Hide has already set the slot to -1, the value that Swap remembered stays.
    if (SelectedSlot != -1) LastSelectedSlot = SelectedSlot;
    SelectedSlot = -1;
    _weaponController->EndWeaponTransition();
    HideEvent.Invoke();
    ChangedEvent.Invoke(-1);
}

void HumanoidEquipController::InterruptWeaponState() {
    _weaponController->CancelReload();
    ForceEndSwap();
}
void HumanoidEquipController::ForceEndSwap() {
    if (!SwapAction) return;
    // Whatever is in the hand wins over the weapon that was coming. In a change from slot 0 to
    // slot 2, an interruption before the first weapon leaves the hand brings back slot 0; after
    // that it gives slot 2.
    Ref<Weapon> held = SelectedWeapon();
    Ref<Weapon> last = held ? held : _nextWeaponSwapBuffer;
    if (last) ForceSelectWeapon(last);
    else ForceHideWeapon(false);  // the weapon has already been put away
}
void HumanoidEquipController::DisableWeaponLayer() {
    _weaponAnimator->ToNone();
}

// ---- The weapon's rigid body: it follows the hand or the carrying place, and falls when dropped
void HumanoidEquipController::Grip(const Ref<Weapon>& weapon) {
    weapon->Obj().SetActive(true);
    // Removing first leaves one subscription, however often the same weapon is gripped.
    weapon->UsedUpEvent.RemoveAll(this);
    weapon->UsedUpEvent.Add(this, &HumanoidEquipController::OnUsedUp);
    auto body = weapon->Obj().GetComponent<Rigidbody>();
    if (!body) return;
    body->SetKinematic(true);
    body->SetDetectCollisions(false);  // the weapon may have been lying on the ground
    if (weapon->Obj().Layer == Layers::Dropped) weapon->Obj().Layer = Layers::Equip;
}
static void LetFall(SceneObject& item) {
    auto body = item.GetComponent<Rigidbody>();
    if (!body) return;
    body->Continuous = true;
    body->SetKinematic(false);
    body->SetDetectCollisions(true);
    if (item.Layer == Layers::Equip) Layers::LetLie(item, Layers::Dropped);
}
void HumanoidEquipController::Ungrip(const Ref<Weapon>& weapon, bool drop) {
    if (!weapon) return;
    if (drop) {
        weapon->Deattached();
        LetFall(weapon->Obj());
    } else if (auto body = weapon->Obj().GetComponent<Rigidbody>()) {
        // Kept kinematic, so that physics doesn't pull the weapon away from its carrying place.
        body->SetKinematic(true);
    }
}

// Nothing else would take the used-up weapon out of his hand.
void HumanoidEquipController::OnUsedUp(Ref<Weapon> weapon) {
    // If the animated change is refused, for example during another change or for lack of
    // ammunition, the forced one takes the same slot without those checks.
    if (SelectedWeapon() == weapon && !SelectLastWeapon()) ForceSelectWeapon(LastSelectedSlot);
}

// ---- Dropping
static void Throw(const SceneObject& item, Vec3 velocity, Vec3 angularVelocity) {
    auto body = item.GetComponent<Rigidbody>();
    if (!body) return;
    body->SetVelocity(velocity);
    body->SetAngularVelocity(angularVelocity);
}

void HumanoidEquipController::DropSelected(Vec3 velocity, Vec3 angularVelocity) {
    Ref<Weapon> weapon = SelectedWeapon();
    if (!weapon) return;
    // The local reference is needed because this clears the context. It also makes the body
    // dynamic, which must happen before Throw sets the velocities.
    ForceHideWeapon(true);
    Throw(weapon->Obj(), velocity, angularVelocity);
}

void HumanoidEquipController::DropFromSlot(int slot, Vec3 velocity, Vec3 angularVelocity) {
    // The test for 0 or more matters: SelectedSlot is -1 when he holds nothing of his own, and a
    // slot of -1 would otherwise match it.
    if (slot >= 0 && slot == SelectedSlot) return DropSelected(velocity, angularVelocity);
    if (!_inventory || !_inventory->IsSlotContainsItem(slot)) return;
    SceneObject& item = _inventory->ClearSlot(slot)->Obj();
    // Keeps the world pose, so the item falls from where it hung on him.
    item.SetParentKeepingWorld(nullptr);
    LetFall(item);
    Throw(item, velocity, angularVelocity);
}

void HumanoidEquipController::OnHealthChanged(float) {
    if (_owner->IsAlive()) return;
    _weaponController->MainActionInput = false;  // he may have been about to fire in this very frame
    // Stopped before the weapon is looked up, so that a waiting change can't put another weapon
    // into a dead man's hands.
    StopSwap();
    if (const Ref<IWeaponThrow>& thrown = _weaponController->Context.Throw) thrown->CancelThrow();
    Ref<Weapon> weapon = SelectedWeapon();
    if (!weapon) return;
    // The percentage becomes a fraction, so 50 gives a chance of 0.5. When the weapon isn't
    // dropped, it stays in the hand with its collisions off.
    if (DropOnDead && Random::Chance(DropOnDeadProbability / 100)) {
        float speed = Random::Range(DropOnDeadForceMin, DropOnDeadForce);
        float x = Random::Range(-DropOnDeadTorque, DropOnDeadTorque);
        float y = Random::Range(-DropOnDeadTorque, DropOnDeadTorque);
        float z = Random::Range(-DropOnDeadTorque, DropOnDeadTorque);
        DropSelected({0, speed, 0}, Vec3{x, y, z} * (1 / kRadians));
    } else if (auto body = weapon->Obj().GetComponent<Rigidbody>()) {
        body->SetDetectCollisions(false);
    }
}
