// Finds the one thing that the player should change before a level: the smallest step up among the things
// that the level recommends.
#pragma once
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/difficulty/LevelDifficultyConfigSO.h"

class PlayerEquipment;

enum class UpgradeRecommendationSlot {
    None,
    MainWeapon,
    SpecialWeapon,
    HeadItem,
    PantsItem,
    BootsItem,
    VestItem
};

struct EquipmentLoadoutState {
    Ref<WeaponDataSO> MainWeapon, SpecialWeapon;
    Ref<OutfitDataSO> HeadItem, PantsItem, BootsItem, VestItem;
};

struct UpgradeRecommendationResult {
    EquipmentLoadoutState Current, AfterUpgrade;
    Ref<ItemDataSO> SuggestedItem;
    UpgradeRecommendationSlot SuggestedSlot = UpgradeRecommendationSlot::None;

    bool HasRecommendation() const { return bool(SuggestedItem); }
    Ref<WeaponDataSO> SuggestedWeapon() const { return Cast<WeaponDataSO>(SuggestedItem.Get()); }
    Ref<OutfitDataSO> SuggestedOutfit() const { return Cast<OutfitDataSO>(SuggestedItem.Get()); }
};

class UpgradeRecommendationService {
public:
    UpgradeRecommendationResult GetRecommendation(LevelDifficultyConfigSO::DifficultyTypes difficultyType,
                                                  const LevelUpgradeRecommendationData& levelRecommendation,
                                                  const PlayerEquipment& playerEquipment) const;
};
