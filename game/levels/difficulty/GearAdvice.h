// What the player should change before a level: the map warns him with it.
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

    Sides Side = Sides::Offense;  // that is to be improved
    UpgradeRecommendationResult Recommendation;

    Ref<ItemDataSO> CurrentItem() const;  // that would give way
    int RateLoadout(const EquipmentLoadoutState&) const;

    // How hard the level is with what he carries and wears now.
    static LevelDifficultyConfigSO::DifficultyResult Rate(const LevelDifficultyConfigSO&, const LevelInfoSO&,
                                                          const PlayerEquipment&);
    static int ValueOf(const Ref<ItemDataSO>&);  // a weapon's damage or a garment's health, as it is now

private:
    UpgradeRecommendationResult Ask(Sides) const;

    Context _context;
};
