#include "game/levels/difficulty/LevelDifficultyConfigSO.h"

#include <cfloat>

DESCRIBE(LevelDifficultyConfigSO) {
    FIELDS(DifficultyRisk, TargetRiskItRatio, Entries);
}

// What is needed divided by what there is: 0 if nothing is needed, FLT_MAX if there is nothing.
static float Ratio(float asked, float there) {
    if (asked <= 0) return 0;
    return there > 0 ? asked / there : FLT_MAX;
}

float LevelDifficultyConfigSO::GetOffenseRatio(float mainTotalDamage, float specialTotalDamage,
                                               float mainLevelRealization, float specialLevelRealization,
                                               float totalEnemyHealth) {
    return Ratio(totalEnemyHealth, GetLoadoutEffectiveDamage(mainTotalDamage, specialTotalDamage,
                                                             mainLevelRealization, specialLevelRealization));
}
float LevelDifficultyConfigSO::GetDefenseRatio(float totalPlayerHealth, float recommendHealth) {
    return Ratio(recommendHealth, totalPlayerHealth);
}

int LevelDifficultyConfigSO::GetDifficultyIndex(float ratio, DifficultyTypes type) const {
    int index = 0;
    for (size_t i = 0; i < Entries.size(); ++i)
        if (ratio >= (type == DifficultyTypes::Offense ? Entries[i].OffenseFrom : Entries[i].DefenseFrom))
            index = int(i);
    return index;
}

LevelDifficultyConfigSO::DifficultyResult LevelDifficultyConfigSO::GetDifficulty(
    const DifficultyContext& context) const {
    if (Entries.empty()) return {};
    DifficultyResult result;
    result.OffenseRatio =
        GetOffenseRatio(context.MainTotalDamage, context.SpecialTotalDamage, context.MainLevelRealization,
                        context.SpecialLevelRealization, context.TotalEnemyHealth);
    result.DefenseRatio = GetDefenseRatio(context.TotalPlayerHealth, context.RecommendedHealth);
    result.DifficultyIndex = std::max(GetDifficultyIndex(result.OffenseRatio, DifficultyTypes::Offense),
                                      GetDifficultyIndex(result.DefenseRatio, DifficultyTypes::Defense));
    if (result.OffenseRatio < result.DefenseRatio) result.DifficultyType = DifficultyTypes::Defense;
    return result;
}

// ---- What would be enough
float LevelDifficultyConfigSO::GetRecommendedLoadoutEffectiveDamage(float totalEnemyHealth) const {
    return totalEnemyHealth > 0 && TargetRiskItRatio > 0 ? totalEnemyHealth / TargetRiskItRatio : 0;
}
float LevelDifficultyConfigSO::GetRecommendedMainDamage(float specialTotalDamage, float mainLevelRealization,
                                                        float specialLevelRealization,
                                                        float totalEnemyHealth) const {
    float missing =
        GetRecommendedLoadoutEffectiveDamage(totalEnemyHealth) - specialTotalDamage * specialLevelRealization;
    return missing > 0 && mainLevelRealization > 0 ? missing / mainLevelRealization : 0;
}
