#include "game/ui/equipment/shops/WeaponShop.h"

#include "game/economy/items/WeaponDataSO.h"
#include "game/weapons/Weapon.h"
#include "game/weapons/WeaponComponents.h"
#include "game/weapons/looks/WeaponVisuals.h"

DESCRIBE(WeaponShop) {
    FIELDS(MainIndex, SpecialIndex, SidearmIndex, AmmoIndex);
    METHODS(ShowMain, ShowSpecial, ShowAmmo);
}

void WeaponShop::FocusPreview(int tabIndex) {
    if (tabIndex == AmmoIndex) {
        _previewController->HideWeaponPreview();
        _previewController->FocusFullbody();
    } else if (tabIndex == MainIndex || tabIndex == SpecialIndex) {
        _previewController->FocusWeapon();
        _previewController->ShowWeaponSlot(tabIndex == MainIndex ? 0 : 1);
    } else if (tabIndex == SidearmIndex) {
        _previewController->FocusWeaponSidearm();
        _previewController->ShowWeaponSlot(3);
    }
}

Ref<SceneObject> WeaponShop::FindPointed() const {
    Ref<Weapon> weapon = _previewController->GetCurrentWeapon();
    if (!weapon || weapon->WeaponData() != _selectedItemData) return {};
    auto parts = weapon->Obj().GetComponent<WeaponComponents>();
    bool hasPoint = parts && parts->Visuals && parts->Visuals->Pointer;
    return hasPoint ? parts->Visuals->Pointer : &weapon->Obj();
}
int WeaponShop::ParameterOf(ItemDataSO& item) const {
    return Cast<WeaponDataSO>(&item)->GetTotalDamage();
}
