#include "game/characters/inventory/Inventory.h"

#include "engine/physics/Rigidbody.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/weapons/Weapon.h"

DESCRIBE(Inventory) {
    FIELDS(Slots, UpdateEvent);
    METHODS(RecalculateItemPositions, OnWeaponSwaped);
}

void Inventory::Init() {
    for (int i = 0; i < SlotsCount(); ++i)
        if (Ref<Item> item = Slots[size_t(i)].Item) SetToSlot(i, item, true);
}

// ---- Slots
bool Inventory::Exists(int index) const {
    bool exists = index >= 0 && index < SlotsCount();
    if (!exists) LogError(*this, "Slot {0} not exist", index);
    return exists;
}

void Inventory::SetToSlot(int index, Ref<Item> item, bool attach) {
    if (!Exists(index)) return;
    Slots[size_t(index)].Item = item;
    if (attach && item) TryAttachToSlotPoint(index, item->Obj());
    if (item) item->Attached();
    UpdateEvent.Invoke();
}

void Inventory::ReplaceInSlot(int index, Ref<Item> item, bool attach) {
    if (IsSlotContainsItem(index)) ClearSlot(index);
    SetToSlot(index, item, attach);
}

Ref<InventorySystem::Item> Inventory::ClearSlot(int index) {
    if (!Exists(index)) return {};
    Ref<Item> removed = std::exchange(Slots[size_t(index)].Item, nullptr);
    if (removed) removed->Deattached();
    UpdateEvent.Invoke();
    return removed;
}

bool Inventory::IsSlotContainsItem(int index) const {
    return index >= 0 && index < SlotsCount() && Slots[size_t(index)].Item;
}

int Inventory::ContainsInInventory(const Weapon* weapon) const {
    for (int i = 0; weapon && i < SlotsCount(); ++i)
        if (Slots[size_t(i)].Item.Get() == weapon) return i;
    return -1;
}

// ---- Places on the body
bool Inventory::TryAttachToInventory(Ref<Weapon> weapon) {
    return weapon && TryAttachToSlotPoint(ContainsInInventory(weapon.Get()), weapon->Obj());
}

bool Inventory::TryAttachToSlotPoint(int index, SceneObject& item) {
    if (index < 0 || index >= SlotsCount()) return false;
    if (auto body = item.GetComponent<Rigidbody>()) body->SetKinematic(true);
    const auto& parts = item.Children();
    auto connector = std::find_if(parts.begin(), parts.end(), [](const SceneObject* part) {
        return bool(part->GetComponent<ItemConnectPoint>());
    });
    const Ref<SceneObject>& point = Slots[size_t(index)].AttachPoint;
    HumanoidIK::PlaceInToParent(item, connector == parts.end() ? item : **connector, point ? *point : Obj());
    return true;
}

void Inventory::RecalculateItemPositions() {
    for (int i = 0; i < SlotsCount(); ++i) {
        const SlotData& slot = Slots[size_t(i)];
        if (slot.Item && slot.AttachPoint && slot.Item->Obj().Parent() == slot.AttachPoint.Get())
            TryAttachToSlotPoint(i, slot.Item->Obj());
    }
}

void Inventory::OnWeaponSwaped(Ref<Weapon> previous, Ref<Weapon>) {
    TryAttachToInventory(previous);
}

void Inventory::SetAttachPoint(int index, Ref<SceneObject> target) {
    if (!Exists(index) || !Slots[size_t(index)].AttachPoint) return;
    const SlotData& slot = Slots[size_t(index)];
    if (!target) target = slot.AttachPointOrigin;
    if (target) slot.AttachPoint->SetPose(target->Pose());
}
void Inventory::SetAttachPointLocal(int index, Ref<SceneObject> target) {
    if (!Exists(index) || !Slots[size_t(index)].AttachPoint) return;
    const SlotData& slot = Slots[size_t(index)];
    if (!target) target = slot.AttachPointOrigin;
    if (!target) return;
    slot.AttachPoint->SetLocalPosition(target->LocalPosition());
    slot.AttachPoint->SetLocalRotation(target->LocalRotation());
}
