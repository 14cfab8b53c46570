/*
 * Holds small test benches that work apart from each other: a weapon stand with a wall for the
 * spread, walking to chosen points, a stock of grenades, an enemy spawner and helpers for the
 * scene. The stand creates the chosen weapon, keeps it as its target and announces it through an
 * event, whose argument fits the handler of the spread wall. The spawner keeps one enemy at a time
 * and arms him in a routine, because his hands may not be ready in the frame he appears.
 */
#include "game/dev/workshop/TestBenches.h"

#include "engine/content/Scenes.h"
#include "engine/program/App.h"
#include "game/characters/Humanoid.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"
#include "game/weapons/WeaponCapabilities.h"
#include "game/weapons/grenades/Weapon_Grenade.h"
#include "game/weapons/guns/Weapon_Rifle.h"
#include "game/weapons/guns/Weapon_Shotgun.h"

DESCRIBE(WeaponTester) {
    FIELDS(WeaponsDropDown, WeaponHolder, WeaponSelectEvent);
    METHODS(Reload, ShootDown, ShootPress, ShootUp);
}
DESCRIBE(WeaponTesterParametersEditor) {
    FIELDS(SpreadDistance, Accuracy, SpreadTestWall);
    METHODS(OnWeaponSelect);
}
DESCRIBE(ManualWayPointSelection) {
    FIELDS(Player, Stay, StayLeft, StayRight, SitLeft, SitRight, Empty, MoveMode);
    // GoTo has two overloads, so the entry has to name the one that takes an index.
    METHODS(SwitchMode, (GoTo, int));
}
DESCRIBE(PlayerTester) {}
DESCRIBE(TestEnemySpawner) {
    FIELDS(SelectedIndex, Prefabs, TargetPoint);
    METHODS(PrevPrefab, NextPrefab, Spawn);
}
DESCRIBE(TestIniter) {}
DESCRIBE(PerfMenu) {
    METHODS(LoadScene);
}
DESCRIBE(PrefScene) {}

// ---- The weapon stand
void WeaponTester::OnStarted() {
    LoadWeaponList();
    WeaponsDropDown->Changed.Add(this, &WeaponTester::OnSelectWeapon);
}
void WeaponTester::LoadWeaponList() {
    // _weapons and the options share their order, so the dropdown's index can be used on both. The
    // call at the end puts the first weapon on the stand without waiting for a choice.
    _weapons = ItemsRepository::GetSourceList()->GetItemsOfType<WeaponDataSO>();
    WeaponsDropDown->Options.clear();
    for (const Ref<WeaponDataSO>& weapon : _weapons) WeaponsDropDown->Options.push_back({weapon->Key, {}});
    OnSelectWeapon(0);
}
void WeaponTester::OnSelectWeapon(int index) {
    // The old weapon is cleared away before the index is checked, so a wrong index leaves no
    // active weapon on the stand.
    if (WeaponObject) {
        WeaponObject->SetActive(false);  // it goes only at the frame's end
        World::Destroy(*WeaponObject);
    }
    if (index < 0 || index >= int(_weapons.size())) return;
    WeaponDataSO& weapon = *_weapons[size_t(index)];
    if (!weapon.Prefab) return LogError(*this, "{0} has no template", weapon.Key);
    WeaponObject = &weapon.Prefab->Instantiate(WeaponHolder.Get());
    Target = WeaponObject->GetComponent<Weapon>();
    WeaponSelectEvent.Invoke(WeaponObject);
}
void WeaponTester::Reload() {
    constexpr int kMostRounds = 100;
    // Weapons that can't be reloaded are passed over.
    if (auto* loaded = Cast<IWeaponReloadable>(Target.Get())) loaded->FillAmmo(kMostRounds);
}
void WeaponTester::ShootDown() {
    if (Target) Target->ActionStart();
}
void WeaponTester::ShootPress() {
    if (Target) Target->ActionPress();
}
void WeaponTester::ShootUp() {
    if (Target) Target->ActionEnd(false);
}
// Repeats the press in each frame while the weapon's action is active, so a control needs to
// report only the finger going down and up.
void WeaponTester::OnFrame() {
    if (Target && Target->ActionActive()) ShootPress();
}

void WeaponTesterParametersEditor::OnWeaponSelect(Ref<SceneObject> weapon) {
    TargetWeapon = weapon ? weapon->GetComponent<Weapon>() : nullptr;
}
// Finds the guns whose Spread is of use here, rifles and shotguns. For another kind of weapon it
// gives null, and GetSpread then answers 0.
static BulletGun* Spreading(const Ref<Weapon>& weapon) {
    if (auto* rifle = Cast<Weapon_Rifle>(weapon.Get())) return rifle;
    return Cast<Weapon_ShotgunBase>(weapon.Get());
}
float WeaponTesterParametersEditor::GetSpread() const {
    const BulletGun* gun = Spreading(TargetWeapon);
    return gun ? gun->Spread : 0;
}
// The wall is placed anew each late frame, so it follows a weapon that moved or turned during the
// frame.
void WeaponTesterParametersEditor::OnLateFrame() {
    if (!TargetWeapon) return SpreadTestWall->SetActive(false);
    const BulletGun* gun = Spreading(TargetWeapon);
    if (!gun) return;
    SpreadTestWall->SetActive(true);
    const SceneObject& muzzle = gun->ShootPoint ? *gun->ShootPoint : gun->Obj();
    // With the muzzle at (0, 1, 0) looking along z and a distance of 10, the wall stands at (0, 1,
    // 10). A gun without a ShootPoint is measured from its own object.
    SpreadTestWall->SetPosition(muzzle.Position() + muzzle.Forward() * SpreadDistance);
}

// ---- Walking
void ManualWayPointSelection::GoTo(int index) {
    // The order is what the controls' numbers mean: 0 is Stay, 3 is SitLeft, 5 is Empty. Other
    // numbers are ignored, and a new point belongs at the end so that the old numbers keep their
    // meaning.
    const Ref<WayPoint> points[] = {Stay, StayLeft, StayRight, SitLeft, SitRight, Empty};
    if (index >= 0 && index < int(std::size(points))) GoTo(points[index]);
}
void ManualWayPointSelection::GoTo(Ref<WayPoint> wayPoint) {
    Player->GoToWithMode(wayPoint, MoveMode, false);
}

// ---- The player's cans
void PlayerTester::OnStarted() {
    constexpr size_t kGrenadeSlot = 2;
    constexpr int kPlenty = 100;
    GetPlayer = The<LevelManager> ? The<LevelManager>->GetPlayer() : nullptr;
    if (!GetPlayer) return LogError(*this, "there is no level with a player");
    auto& slots = GetPlayer->Controlled->Inventory->Slots;
    // A player with fewer than three slots has no place for grenades, which is no error here.
    if (slots.size() <= kGrenadeSlot) return;
    auto* grenade = Cast<Weapon_Grenade>(slots[kGrenadeSlot].Item.Get());
    if (!grenade) return;
    grenade->UseCustomCount = true;
    grenade->SetCount(kPlenty);
}

// ---- Enemies
void TestEnemySpawner::PrevPrefab() {
    // From 0 of four prefabs this goes to 3. With an empty list it gives -1, which Spawn refuses
    // with an error.
    SelectedIndex = SelectedIndex > 0 ? SelectedIndex - 1 : int(Prefabs.size()) - 1;
}
void TestEnemySpawner::NextPrefab() {
    SelectedIndex = SelectedIndex + 1 < int(Prefabs.size()) ? SelectedIndex + 1 : 0;
}
void TestEnemySpawner::Spawn() {
    // The last enemy goes before the index is checked, so he disappears even when no new one can
    // be made.
    if (_reference) World::Destroy(*_reference);
    if (SelectedIndex < 0 || SelectedIndex >= int(Prefabs.size()))
        return LogError(*this, "there is no enemy with the number {0}", SelectedIndex);
    _reference = &Prefabs[size_t(SelectedIndex)]->Instantiate(Obj().Position(), Obj().Rotation());
    // The routine waits on its own, so the enemy can already be sent to his point below while he
    // is still being armed.
    StartRoutine(_arming, Arm(_reference->GetComponent<HumanoidEquipController>()));
    if (!TargetPoint) return;
    if (auto motion = _reference->GetComponent<HumanoidMotion>()) motion->MoveToPoint(TargetPoint);
}

// He begins with what he brought: only then he takes another one.
Routine TestEnemySpawner::Arm(Ref<HumanoidEquipController> hands) {
    Ref<WeaponDataSO> rifle = ItemsRepository::GetFromKey<WeaponDataSO>("Weapon_AKM");
    if (!rifle) co_return;
    while (hands && !(hands->SelectedWeapon() && hands->CanSwitch())) co_await NextFrame{};
    // The wait also ends when the enemy is destroyed, for instance by the next Spawn, and then
    // there is nobody to arm.
    if (!hands) co_return;
    Ref<Weapon> weapon = rifle->Prefab->Instantiate().GetComponent<Weapon_Rifle>();
    // If the hands refuse the rifle, nobody holds it, so it is destroyed here instead of staying
    // in the scene.
    if (!hands->SelectWeapon(weapon)) World::Destroy(weapon->Obj());
}

// ---- The scene
void TestIniter::OnCreated() {
    // The items are loaded only if nobody has begun to, so a scene entered from the running game
    // keeps what it has.
    if (ItemsRepository::State() == ItemsRepository::States::None) ItemsRepository::InitDefault(*this, {});
}
void PerfMenu::OnCreated() {
    // A target far above usual screen rates, so that the limit doesn't hide what a frame really
    // costs.
    constexpr int kUnlimited = 1000;
    App::SetTargetFrameRate(kUnlimited);
}
void PerfMenu::LoadScene(std::string name) {
    Scenes::LoadAsync(std::move(name));
}
