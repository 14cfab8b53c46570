// Lets a menu page control the player's figure: which part is shown, how the figure is turned, and what it
// tries on. A page that is opened alone has no figure; then nothing happens.
#pragma once
#include "engine/ui/UiRect.h"
#include "game/player/preview/PlayerPreviewController.h"

class EquipmentPreviewController : public Component {
    COMPONENT(EquipmentPreviewController, Component)
public:
    using FocusTypes = PlayerPreviewController::FocusTypes;

    Event<> UpdatedEvent;  // passed on from the figure

    Ref<::PlayerPreview> PlayerPreview() const { return _controller ? _controller->Preview : nullptr; }
    Ref<SceneObject> GetPreviewTransform() const;
    void SetPlace(Ref<UiRect> place);  // where on the screen he is seen

    void Clear();  // goes back to the menu's own view
    void ResetToLoadout();
    void HideWeaponPreview();

    // ---- What is shown
    void FocusFullbody() { ApplyFocus(FocusTypes::Fullbody, _fullbodyAngle); }
    void FocusHead() { ApplyFocus(FocusTypes::Head, _fullbodyAngle); }
    void FocusBody() { ApplyFocus(FocusTypes::Body, _fullbodyAngle); }
    void FocusLegs() { ApplyFocus(FocusTypes::Legs, _fullbodyAngle); }
    void FocusBoots() { ApplyFocus(FocusTypes::Boots, _fullbodyAngle); }
    void FocusWeapon() { ApplyFocus(FocusTypes::Weapon, _weaponAngle); }
    void FocusWeaponSidearm() { ApplyFocus(FocusTypes::Weapon, _weaponSidearmAngle); }
    void FocusWeaponCharm() { ApplyFocus(FocusTypes::WeaponCharm, _charmAngle); }
    void ApplyFocus(FocusTypes focusType, float angle);

    // ---- Trying on
    void ShowWeaponSlot(int slotIndex);
    void PreviewWeaponItem(EquipmentSlots slotType, Ref<ItemDataSO> item);
    void PreviewCharmItem(EquipmentSlots slotType, Ref<ItemDataSO> item);
    void PreviewOutfitItem(Ref<OutfitDataSO> item);
    void PreviewBodySkin(Ref<ClothSkinDataSO> item);
    void ResetBodySkin();
    Ref<Weapon> GetCurrentWeapon() const;
    Ref<SceneObject> GetCurrentOutfitByType(OutfitTypes) const;

    void OnCreated() override;

private:
    // Degrees about the vertical axis, and seconds.
    float _fullbodyAngle = -45, _weaponAngle = -65, _weaponSidearmAngle = -85, _charmAngle = -45;
    float _rotationDuration = 0.5f;
    Ref<PlayerPreviewController> _controller;
};
