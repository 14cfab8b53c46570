// Advises what the player should change before a level. The map shows it as a warning.
#pragma once
#include "game/levels/difficulty/UpgradeRecommendationService.h"

class GearAdvice {
public:
    using Sides = LevelDifficultyConfigSO::DifficultyTypes;
    struct Context {
        Ref<LevelDifficultyConfigSO> DifficultyConfig;
        LevelDifficultyConfigSO::DifficultyResult DifficultyResult;
        Ref<LevelInfoSO> LevelInfo;
        Ref<::PlayerEquipment> PlayerEquipment;
        LevelUpgradeRecommendationData UpgradeRecommendation;
    };

    GearAdvice() = default;
    explicit GearAdvice(Context context);

    Sides Side = Sides::Offense;  // the side to improve
    UpgradeRecommendationResult Recommendation;

    Ref<ItemDataSO> CurrentItem() const;  // the item to replace
    int RateLoadout(const EquipmentLoadoutState&) const;
    // How much damage or health the suggested item lacks to make the level a step easier; 0 if it is easy.
    int MissingForEasier() const;

    // How hard the level is with what the player carries and wears now.
    static LevelDifficultyConfigSO::DifficultyResult Rate(const LevelDifficultyConfigSO&, const LevelInfoSO&,
                                                          const PlayerEquipment&);
    static int ValueOf(const Ref<ItemDataSO>&);  // weapon damage or garment health at the item's level now

private:
    UpgradeRecommendationResult Ask(Sides) const;
    static int HealthOf(const EquipmentLoadoutState&);

    Context _context;
};
