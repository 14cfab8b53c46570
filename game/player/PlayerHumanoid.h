// The root of the player's soldier in a level: sets up all his parts, tells the game about his shots, and
// takes the level's orders to move. What he does in a fight comes from the controls.
#pragma once
#include "game/characters/FactionData.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBodyPart.h"
#include "game/player/loadout/PlayerOutfitController.h"

class PlayerCameraController;
class PlayerEquipmentLoader;
class PlayerHealth;
class PlayerSkinLoader;

class PlayerHumanoid : public Component {
    COMPONENT(PlayerHumanoid, Component)
public:
    bool IsInitialized = false;
    Ref<Humanoid> Controlled;  // default: the one on this object
    // Each of these may be missing.
    Ref<PlayerHealth> HealthController;
    Ref<PlayerCameraController> PlayerCamera;
    Ref<PlayerOutfitController> OutfitController;
    Ref<PlayerEquipmentLoader> EquipmentLoader;
    Ref<PlayerSkinLoader> SkinLoader;
    FactionData Faction;
    bool TakeWeaponOnStart = true;
    int TakeWeaponFromSlot = 0;  // below 0: none

    void RunTo(Ref<WayPoint> point);
    void WalkTo(Ref<WayPoint> point);
    void WalkToWithCombat(Ref<WayPoint> point);  // he may shoot on the way
    void CrouchTo(Ref<WayPoint> point);

    void OnCreated() override;
    void OnStarted() override;
    void OnFrame() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Initialize();
    void TakeWeapon();
    void OnShoot();
    void OnOutfitChanged(PlayerOutfitController::SlotData, Ref<OutfitDataSO>);
    void OnHit(DamageData, HumanoidBodyPart::PartTypes);
    void OnDead(DamageData);
};
