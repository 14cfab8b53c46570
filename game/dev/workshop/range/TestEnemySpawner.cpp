/*
 * Keeps at most one enemy of its own in the scene. PrevPrefab and NextPrefab move the index around
 * the list; Spawn replaces the last enemy, starts the Arm routine and sends the new one to
 * TargetPoint, if there is one.
 */
#include "game/dev/workshop/range/TestEnemySpawner.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/motion/HumanoidMotion.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/weapons/Weapon.h"
#include "game/weapons/guns/Weapon_Rifle.h"

DESCRIBE(TestEnemySpawner) {
    FIELDS(SelectedIndex, Prefabs, TargetPoint);
    METHODS(PrevPrefab, NextPrefab, Spawn);
}

void TestEnemySpawner::PrevPrefab() {
    // Wraps around: with three prefabs, 0 goes to 2. An empty list gives -1, which Spawn refuses.
    SelectedIndex = SelectedIndex > 0 ? SelectedIndex - 1 : int(Prefabs.size()) - 1;
}
void TestEnemySpawner::NextPrefab() {
    SelectedIndex = SelectedIndex + 1 < int(Prefabs.size()) ? SelectedIndex + 1 : 0;
}
void TestEnemySpawner::Spawn() {
    // The old enemy goes first, so he is gone even when the index turns out to be invalid.
    if (_reference) World::Destroy(*_reference);
    if (SelectedIndex < 0 || SelectedIndex >= int(Prefabs.size()))
        return LogError(*this, "there is no enemy with the number {0}", SelectedIndex);
    _reference = &Prefabs[size_t(SelectedIndex)]->Instantiate(Obj().Position(), Obj().Rotation());
    // Arming runs on over later frames, while the order to move below is given at once.
    StartRoutine(_arming, Arm(_reference->GetComponent<HumanoidEquipController>()));
    if (!TargetPoint) return;
    if (auto motion = _reference->GetComponent<HumanoidMotion>()) motion->MoveToPoint(TargetPoint);
}

// An enemy first takes up the weapon that he brought, and can switch to another one only after that.
Routine TestEnemySpawner::Arm(Ref<HumanoidEquipController> hands) {
    Ref<WeaponDataSO> rifle = ItemsRepository::GetFromKey<WeaponDataSO>("Weapon_AKM");
    if (!rifle) co_return;
    while (hands && !(hands->SelectedWeapon() && hands->CanSwitch())) co_await NextFrame{};
    // The wait also ends when the hands are gone; leaving here keeps a rifle from being created
    // for nobody.
    if (!hands) co_return;
    Ref<Weapon> weapon = rifle->Prefab->Instantiate().GetComponent<Weapon_Rifle>();
    // A rifle that was refused has no holder, so its object is removed again.
    if (!hands->SelectWeapon(weapon)) World::Destroy(weapon->Obj());
}
