// Rates how hard a level is for what the player carries and wears.
#pragma once
#include "engine/math/Colour.h"

class LevelDifficultyConfigSO : public Asset {
    ASSET(LevelDifficultyConfigSO, Asset)
public:
    enum class DifficultyTypes { Offense, Defense };  // the weaker side: weapons or clothes
    struct DifficultyEntry {
        std::string Name;
        eng::Colour Color;
        float OffenseFrom = 0, DefenseFrom = 0;  // the lowest ratios of this step
    };
    struct DifficultyContext {
        float MainTotalDamage = 0, SpecialTotalDamage = 0;
        float MainLevelRealization = 0, SpecialLevelRealization = 0;
        float TotalPlayerHealth = 0, RecommendedHealth = 0, TotalEnemyHealth = 0;
    };
    struct DifficultyResult {
        int DifficultyIndex = 0;
        DifficultyTypes DifficultyType = DifficultyTypes::Offense;
        float OffenseRatio = 0, DefenseRatio = 0;
    };

    int DifficultyRisk = 3;  // from this step on the player is warned
    float TargetRiskItRatio = 0.89f;
    std::vector<DifficultyEntry> Entries;  // easiest first

    DifficultyResult GetDifficulty(const DifficultyContext&) const;
    int GetDifficultyIndex(float ratio, DifficultyTypes) const;

    static float GetOffenseRatio(float mainTotalDamage, float specialTotalDamage, float mainLevelRealization,
                                 float specialLevelRealization, float totalEnemyHealth);
    static float GetDefenseRatio(float totalPlayerHealth, float recommendHealth);
    static float GetLoadoutEffectiveDamage(float mainTotalDamage, float specialTotalDamage,
                                           float mainLevelRealization, float specialLevelRealization) {
        return mainTotalDamage * mainLevelRealization + specialTotalDamage * specialLevelRealization;
    }
    float GetRecommendedLoadoutEffectiveDamage(float totalEnemyHealth) const;
    float GetRecommendedMainDamage(float specialTotalDamage, float mainLevelRealization,
                                   float specialLevelRealization, float totalEnemyHealth) const;
};
ENUM(LevelDifficultyConfigSO::DifficultyTypes, Offense, Defense)
RECORD(LevelDifficultyConfigSO::DifficultyEntry, Name, Color, OffenseFrom, DefenseFrom)
