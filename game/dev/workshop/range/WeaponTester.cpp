/*
 * A bench that shows one weapon at a time and passes trigger input to it. WeaponTester fills the
 * dropdown, creates the chosen weapon under WeaponHolder, keeps it in WeaponObject and Target, and
 * announces it through WeaponSelectEvent. WeaponTesterParametersEditor has a handler of the
 * matching type, OnWeaponSelect, and moves a wall to a set distance in front of the weapon's
 * muzzle.
 */
#include "game/dev/workshop/range/WeaponTester.h"

#include "game/economy/items/ItemsRepository.h"
#include "game/weapons/WeaponCapabilities.h"
#include "game/weapons/guns/Weapon_Rifle.h"
#include "game/weapons/guns/Weapon_Shotgun.h"

DESCRIBE(WeaponTester) {
    FIELDS(WeaponsDropDown, WeaponHolder, WeaponSelectEvent);
    NEEDS(WeaponsDropDown, WeaponHolder);
    METHODS(Reload, ShootDown, ShootPress, ShootUp);
}
DESCRIBE(WeaponTesterParametersEditor) {
    FIELDS(SpreadDistance, Accuracy, SpreadTestWall);
    NEEDS(SpreadTestWall);
    METHODS(OnWeaponSelect);
}

void WeaponTester::OnStarted() {
    LoadWeaponList();
    WeaponsDropDown->Changed.Add(this, &WeaponTester::OnSelectWeapon);
}
void WeaponTester::LoadWeaponList() {
    _weapons = ItemsRepository::GetSourceList()->GetItemsOfType<WeaponDataSO>();
    WeaponsDropDown->Options.clear();
    // The options follow the order of _weapons, as OnSelectWeapon looks the weapon up by the
    // option's index.
    for (const Ref<WeaponDataSO>& weapon : _weapons) WeaponsDropDown->Options.push_back({weapon->Key, {}});
    OnSelectWeapon(0);
}
void WeaponTester::OnSelectWeapon(int index) {
    if (WeaponObject) {
        WeaponObject->SetActive(false);  // it is destroyed only at the frame's end
        World::Destroy(*WeaponObject);
    }
    // The old weapon is already removed here, so a bad index or an empty list leaves the bench
    // without a new one.
    if (index < 0 || index >= int(_weapons.size())) return;
    WeaponDataSO& weapon = *_weapons[size_t(index)];
    if (!weapon.Prefab) return LogError(*this, "{0} has no template", weapon.Key);
    WeaponObject = &weapon.Prefab->Instantiate(WeaponHolder.Get());
    Target = WeaponObject->GetComponent<Weapon>();
    // Invoked last, so that listeners find WeaponObject and Target already set.
    WeaponSelectEvent.Invoke(WeaponObject);
}
void WeaponTester::Reload() {
    constexpr int kMostRounds = 100;
    // Weapons that cannot be reloaded ignore the button.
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
void WeaponTester::OnFrame() {
    // Stands in for a held trigger: after ShootDown the press is repeated every frame for as long
    // as the weapon reports its action as active.
    if (Target && Target->ActionActive()) ShootPress();
}

void WeaponTesterParametersEditor::OnWeaponSelect(Ref<SceneObject> weapon) {
    // A null object clears the target, and the next late frame then hides the wall.
    TargetWeapon = weapon ? weapon->GetComponent<Weapon>() : nullptr;
}
// Finds the BulletGun part, which has the spread and the shoot point, by trying rifles first and
// then shotguns. Other weapons give null, and GetSpread answers 0 for them.
static BulletGun* Spreading(const Ref<Weapon>& weapon) {
    if (auto* rifle = Cast<Weapon_Rifle>(weapon.Get())) return rifle;
    return Cast<Weapon_ShotgunBase>(weapon.Get());
}
float WeaponTesterParametersEditor::GetSpread() const {
    const BulletGun* gun = Spreading(TargetWeapon);
    return gun ? gun->Spread : 0;
}
void WeaponTesterParametersEditor::OnLateFrame() {
    if (!TargetWeapon) return SpreadTestWall->SetActive(false);
    const BulletGun* gun = Spreading(TargetWeapon);
    if (!gun) return;
    SpreadTestWall->SetActive(true);
    // A gun without a shoot point is measured from its own object.
    const SceneObject& muzzle = gun->ShootPoint ? *gun->ShootPoint : gun->Obj();
    // From a muzzle at (0, 1, 0) that looks along (0, 0, 1), a distance of 10 puts the wall at (0,
    // 1, 10).
    SpreadTestWall->SetPosition(muzzle.Position() + muzzle.Forward() * SpreadDistance);
}
