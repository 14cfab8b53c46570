/*
 * Starts and ends scope fighting as the player reaches and leaves a way point. Arrival stores him
 * and listens to his weapon changes; then, depending on EnterMode, he is either made to take a
 * scoped weapon or must select one himself. Both ways end in TryEnter, which hands him to the
 * controller.
 */
#include "game/player/scope/ScopePoint.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/characters/inventory/Inventory.h"

DESCRIBE(ScopePoint) {
    FIELDS(OwnerPoint, Controller, EnterMode);
    NEEDS(OwnerPoint, Controller);
}

void ScopePoint::OnStarted() {
    OwnerPoint->EnterEvent.Add(this, &ScopePoint::OnArrived);
    OwnerPoint->ExitEvent.Add(this, &ScopePoint::OnLeft);
}

void ScopePoint::OnArrived(Ref<SceneObject> actor) {
    auto player = actor->GetComponent<PlayerHumanoid>();
    // Holds one player at a time and passes over actors that have no PlayerHumanoid.
    if (_actorInside || !player) return;
    _actorInside = actor;
    _player = player;
    _player->Controlled->EquipController->ChangedEvent.Add(this, &ScopePoint::OnWeaponChanged);
    if (EnterMode == ScopeEnterMode::Auto) StartRoutine(TakeScopedWeapon());
    else TryEnter();
}

void ScopePoint::OnLeft(Ref<SceneObject> actor) {
    if (!_actorInside || actor != _actorInside) return;
    // The controller may be idle or serve another player, so it is told to exit only if it holds
    // this one.
    if (Controller->CurrentPlayer() == _player) Controller->Exit();
    _player->Controlled->EquipController->ChangedEvent.RemoveAll(this);
    _actorInside = nullptr;
    _player = nullptr;
}

void ScopePoint::OnWeaponChanged(int /*slot*/) {
    if (EnterMode == ScopeEnterMode::WhenScopedWeaponSelected) TryEnter();
}
// Does nothing unless the player is still here, the controller is idle and the weapon in hand is
// of a scope type, so it can be called on every weapon change.
void ScopePoint::TryEnter() {
    if (!_player || Controller->State() != ScopePointController::ScopeState::Idle) return;
    if (_player->Controlled->WeaponController->Context.IsScopeType()) Controller->Enter(_player);
}

Routine ScopePoint::TakeScopedWeapon() {
    const Inventory& inventory = *_player->Controlled->Inventory;
    Ref<HumanoidEquipController> equip = _player->Controlled->EquipController;
    int slot = 0;
    while (slot < inventory.SlotsCount() && !Cast<IWeaponScope>(inventory.Slots[size_t(slot)].Item.Get()))
        ++slot;
    // The search ran past the last slot: he carries no scoped weapon, and nothing starts.
    if (slot == inventory.SlotsCount()) co_return;
    if (slot != equip->SelectedSlot) {
        // The swap takes several frames. If he leaves meanwhile, OnLeft clears _player, which ends
        // the wait, and TryEnter then returns at once.
        equip->SelectWeapon(slot);
        while (_player && equip->SwapAction) co_await NextFrame{};
    }
    TryEnter();
}
