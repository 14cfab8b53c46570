/*
 * Supplies the outfit side of the shop: where the view goes for each tab, what on the soldier is
 * pointed at, and which number describes a piece.
 */
#include "game/ui/equipment/shops/OutfitShop.h"

#include "game/characters/outfits/OutfitItem.h"

DESCRIBE(OutfitShop) {
    FIELDS(HeadIndex, BodyIndex, LegsIndex, FootIndex);
    METHODS(ShowHead, ShowBody, ShowLegs, ShowFoot);
}

void OutfitShop::FocusPreview(int tabIndex) {
    _previewController->HideWeaponPreview();
    // A tab index that matches none of the four shows the whole soldier.
    if (tabIndex == HeadIndex) _previewController->FocusHead();
    else if (tabIndex == BodyIndex) _previewController->FocusBody();
    else if (tabIndex == LegsIndex) _previewController->FocusLegs();
    else if (tabIndex == FootIndex) _previewController->FocusBoots();
    else _previewController->FocusFullbody();
}

Ref<SceneObject> OutfitShop::FindPointed() const {
    auto* outfit = Cast<OutfitDataSO>(_selectedItemData.Get());
    Ref<SceneObject> piece =
        outfit ? _previewController->GetCurrentOutfitByType(outfit->OutfitType) : nullptr;
    auto worn = piece ? piece->GetComponent<OutfitItem>() : nullptr;
    // Prefers the piece's own pointer and falls back to the piece; null if the soldier has none of
    // that type.
    return worn && worn->Pointer ? worn->Pointer : piece;
}
int OutfitShop::ParameterOf(ItemDataSO& item) const {
    // The cast is not checked, so the item has to be an outfit.
    return Cast<OutfitDataSO>(&item)->GetHealth(-1);
}
