#include "game/ui/hud/player/PlayerLoadoutView.h"

#include "engine/ui/input/KeySteps.h"
#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(PlayerLoadoutView) {
    FIELDS(ViewDefinitions, CancelThrowButton, CancelThrowEvent, SelectSlotEvent, FadeSpeed, FadeValue);
    METHODS(SelectSlot, SelectWeapon, CancelThrowClick);
}

HumanoidEquipController& PlayerLoadoutView::Equipped() const {
    return *_player->Controlled->EquipController;
}
bool PlayerLoadoutView::IsInventorySlot(int index) const {
    return index >= 0 && index < _player->Controlled->Inventory->SlotsCount();
}
Ref<InventorySystem::Item> PlayerLoadoutView::GetItemInSlot(int slotIndex) const {
    return IsInventorySlot(slotIndex) ? _player->Controlled->Inventory->Slots[size_t(slotIndex)].Item
                                      : nullptr;
}
Ref<InventorySystem::Item> PlayerLoadoutView::GetFoundWeapon() const {
    const WeaponContext& held = _player->Controlled->WeaponController->Context;
    bool isFound = held.Reloadable && !held.Weapon->IgnoreConsumption() &&
                   _player->Controlled->Inventory->ContainsInInventory(held.Weapon.Get()) < 0;
    return isFound ? held.Weapon : nullptr;
}

void PlayerLoadoutView::Init(Ref<PlayerHumanoid> player) {
    using Self = PlayerLoadoutView;
    _player = player;
    _canvasGroup = Obj().GetComponent<CanvasGroup>();
    if (CancelThrowButton) CancelThrowButton->Click.Add(this, &Self::CancelThrowClick);
    for (const SlotViewDefinition& slot : ViewDefinitions) {
        bool exists = IsInventorySlot(slot.SlotIndex);
        if (slot.UseInventorySlot && !exists) slot.View->Obj().SetActive(false);
        else slot.View->Bind(this, exists ? slot.SlotIndex : -1);
    }
    SetThrowCancelVisible(false);

    Equipped().ChangedEvent.Add(this, &Self::SelectView);
    SelectView(Equipped().SelectedSlot);
    HumanoidWeaponsController& weapons = *player->Controlled->WeaponController;
    for (Hook<>* event : {&weapons.ShootEvent, &weapons.EndReloadEvent, &weapons.ThrowedEvent,
                          &player->Controlled->Inventory->UpdateEvent})
        event->Add(this, &Self::UpdateView);
    if (auto owned = The<PlayerEquipment>) owned->EquipChangedEvent.Add(this, &Self::UpdateView);
    UpdateView();
    _inited = true;
}

// ---- Choosing
void PlayerLoadoutView::SelectSlot(int index) {
    SelectWeapon(index);
    SelectSlotEvent.Invoke(index);
}
void PlayerLoadoutView::SelectWeapon(int slotIndex) {
    if (Equipped().SelectWeapon(slotIndex)) SetNextIndication(slotIndex);
}
void PlayerLoadoutView::SelectView(int selected) {
    SetNextIndication(-1);  // the change is complete, or was interrupted
    auto steps = Obj().GetComponent<KeySteps>();
    for (const SlotViewDefinition& slot : ViewDefinitions) {
        bool isSelected = slot.SlotIndex == selected;
        if (isSelected && steps) steps->BeginAt(slot.View->Obj());
        if (!slot.CanBeSelected) continue;
        if (isSelected) slot.View->Select();
        else slot.View->Deselect();
    }
    UpdateView();
}
void PlayerLoadoutView::SetNextIndication(int next) {
    for (const SlotViewDefinition& slot : ViewDefinitions) {
        if (!slot.CanBeSelected) continue;
        if (next >= 0 && slot.SlotIndex == next) slot.View->SelectNext();
        else slot.View->DeselectNext();
    }
}

// ---- Throwing
void PlayerLoadoutView::SetSlotVisible(int slotIndex, bool visible) {
    for (const SlotViewDefinition& slot : ViewDefinitions)
        if (slot.UseInventorySlot && slot.SlotIndex == slotIndex) return slot.View->SetVisible(visible);
}
void PlayerLoadoutView::SetThrowCancelVisible(bool visible) {
    if (CancelThrowButton) CancelThrowButton->Obj().SetActive(visible);
}
bool PlayerLoadoutView::IsPointerOverCancelThrowArea(Vec2 screenPoint) const {
    return CancelThrowButton && CancelThrowButton->Obj().Active() &&
           CancelThrowButton->Obj().GetComponent<UiRect>()->Contains(screenPoint);
}

// ---- What the buttons show
static void SetUsable(PlayerLoadoutSlotView& view, bool usable) {
    if (auto button = view.Obj().GetComponent<Button>()) button->Interactable = usable;
}

void PlayerLoadoutView::UpdateView() {
    for (const SlotViewDefinition& slot : ViewDefinitions) {
        PlayerLoadoutSlotView& view = *slot.View;
        if (slot.UseInventorySlot && !GetItemInSlot(slot.SlotIndex)) {
            view.ClearData();
            view.VisualHide();
            SetUsable(view, false);
            continue;
        }
        SetUsable(view, true);
        view.UpdateData();
        bool isEmpty = !slot.UseInventorySlot && !(view.Content && view.Content->ActiveSelf());
        if (isEmpty) view.VisualHide();
        else view.VisualShow();
    }
}

// A scripted moment may have given him ammunition.
void PlayerLoadoutView::OnEnabled() {
    if (_inited) UpdateView();
}

void PlayerLoadoutView::OnFrame() {
    if (!_inited || !_canvasGroup) return;
    UpdateCanSwap();
    // A scripted moment may begin as soon as he is in the shelter, and he may set out right after it: the row
    // would light up only to vanish.
    const Humanoid& soldier = *_player->Controlled;
    bool staysDim = soldier.IsInCutScene() || soldier.Cover()->InCoverTransition();
    float& alpha = _canvasGroup->Alpha;
    float target = staysDim ? std::min(alpha, _canvasGroupAlphaTarget) : _canvasGroupAlphaTarget;
    alpha = MoveToward(alpha, target, FadeSpeed * Time::Delta);
}
void PlayerLoadoutView::UpdateCanSwap() {
    bool canSwap = Equipped().CanSwitch() && !Equipped().SwapAction;
    if (canSwap == std::exchange(_lastCanSwap, canSwap)) return;
    _canvasGroup->Interactable = canSwap;
    _canvasGroupAlphaTarget = canSwap ? 1 : FadeValue;
}
