// The player's soldier as menus show him. He never fights, wears and carries what is saved, and can try on
// new things. Trying on changes only the figure; RestoreLoadout puts the saved things back.
#pragma once
#include "game/characters/Humanoid.h"
#include "game/player/loadout/PlayerEquipmentLoader.h"
#include "game/player/loadout/PlayerOutfitController.h"
#include "game/player/loadout/PlayerSkinLoader.h"

class PlayerPreview : public Component {
    COMPONENT(PlayerPreview, Component)
public:
    Ref<SceneObject> Model;  // the object that turns
    Ref<::Humanoid> Humanoid;
    int TargetWeaponIndex = 0;  // the inventory slot of the weapon that he holds
    Ref<PlayerEquipmentLoader> EquipmentLoader;
    Ref<PlayerOutfitController> OutfitController;
    Ref<PlayerSkinLoader> SkinLoader;
    bool UpdateOnEnable = true;
    bool UpdateForce = false;  // he holds his weapon at once, without drawing it
    bool UpdateEquip = true;   // he is updated when the saved equipment changes
    Event<> UpdatedEvent;
    bool IsInitialized = false;

    void UpdatePreview();
    void RestoreLoadout();
    void RotateToAngle(float angle, float time);

    // ---- Trying on
    void ShowPreviewWeapon(int slotIndex);
    void ShowPreviewWeapon(EquipmentSlots slotType, Ref<ItemDataSO> item);
    void ShowPreviewCharm(EquipmentSlots slotType, Ref<ItemDataSO> item);  // none: takes it off
    void ShowPreviewOutfit(OutfitTypes outfitType, Ref<OutfitDataSO> item);
    void HideWeaponPreview();
    void SetOutfitToSlot(int slotIndex, Ref<OutfitDataSO> item);
    void SetItemToSlot(int slotIndex, Ref<ItemDataSO> item);

    Ref<SceneObject> GetCurrentOutfitByType(OutfitTypes) const;
    Ref<Weapon> GetWeaponFromSlot(int slotIndex) const;
    static int GetWeaponPreviewIndex(EquipmentSlots);  // -1: he never holds such an item

    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override;

private:
    Routine UpdateSoon();
    Routine Rotate(float angle, float time);

    RoutineHandle _rotation;
};
