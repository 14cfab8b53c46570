#include "game/player/preview/EquipmentPreviewController.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/player/preview/PlayerPreviewCamera.h"

DESCRIBE(EquipmentPreviewController) {
    FIELDS(_fullbodyAngle, _weaponAngle, _weaponSidearmAngle, _charmAngle, _rotationDuration, _controller);
}

void EquipmentPreviewController::OnCreated() {
    if (auto figure = PlayerPreview()) figure->UpdatedEvent.Add(this, [this] { UpdatedEvent.Raise(); });
}
Ref<SceneObject> EquipmentPreviewController::GetPreviewTransform() const {
    auto figure = PlayerPreview();
    return figure ? figure->Model : nullptr;
}
void EquipmentPreviewController::SetPlace(Ref<UiRect> place) {
    if (_controller) _controller->Camera->SetPlace(place);
}

void EquipmentPreviewController::Clear() {
    if (!_controller) return;
    _controller->SetFocus(FocusTypes::None);
    ResetToLoadout();
    HideWeaponPreview();
}
void EquipmentPreviewController::ResetToLoadout() {
    if (auto figure = PlayerPreview()) figure->RestoreLoadout();
}
void EquipmentPreviewController::HideWeaponPreview() {
    if (auto figure = PlayerPreview()) figure->HideWeaponPreview();
}
void EquipmentPreviewController::ApplyFocus(FocusTypes focusType, float angle) {
    if (!_controller) return;
    _controller->SetFocus(focusType);
    _controller->Preview->RotateToAngle(angle, _rotationDuration);
}

// ---- Trying on
void EquipmentPreviewController::ShowWeaponSlot(int slotIndex) {
    if (auto figure = PlayerPreview()) figure->ShowPreviewWeapon(slotIndex);
}
void EquipmentPreviewController::PreviewWeaponItem(EquipmentSlots slotType, Ref<ItemDataSO> item) {
    if (auto figure = PlayerPreview()) figure->ShowPreviewWeapon(slotType, item);
}
void EquipmentPreviewController::PreviewCharmItem(EquipmentSlots slotType, Ref<ItemDataSO> item) {
    if (auto figure = PlayerPreview()) figure->ShowPreviewCharm(slotType, item);
}
void EquipmentPreviewController::PreviewOutfitItem(Ref<OutfitDataSO> item) {
    if (auto figure = PlayerPreview(); figure && item) figure->ShowPreviewOutfit(item->OutfitType, item);
}
void EquipmentPreviewController::PreviewBodySkin(Ref<ClothSkinDataSO> item) {
    if (auto figure = PlayerPreview(); figure && item) figure->SkinLoader->SetSkin(item->Skin);
}
void EquipmentPreviewController::ResetBodySkin() {
    if (auto figure = PlayerPreview()) figure->SkinLoader->Load();
}
Ref<Weapon> EquipmentPreviewController::GetCurrentWeapon() const {
    auto figure = PlayerPreview();
    return figure ? figure->Humanoid->EquipController->SelectedWeapon() : nullptr;
}
Ref<SceneObject> EquipmentPreviewController::GetCurrentOutfitByType(OutfitTypes type) const {
    auto figure = PlayerPreview();
    return figure ? figure->GetCurrentOutfitByType(type) : nullptr;
}
