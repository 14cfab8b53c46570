#include "game/levels/difficulty/GearAdvice.h"

#include "game/economy/owned/PlayerEquipment.h"

// Looks for a better item for the weaker side first, then for the other side unless that is easy already.
GearAdvice::GearAdvice(Context context)
    : Side(context.DifficultyResult.DifficultyType), _context(std::move(context)) {
    Recommendation = Ask(Side);
    if (Recommendation.HasRecommendation()) return;
    GearAdvice other = *this;
    other.Side = Side == Sides::Offense ? Sides::Defense : Sides::Offense;
    other.Recommendation = Ask(other.Side);
    if (other.Recommendation.HasRecommendation() && other.RateLoadout(other.Recommendation.Current) > 0)
        *this = other;
}
UpgradeRecommendationResult GearAdvice::Ask(Sides side) const {
    return UpgradeRecommendationService().GetRecommendation(side, _context.UpgradeRecommendation,
                                                            *_context.PlayerEquipment);
}

Ref<ItemDataSO> GearAdvice::CurrentItem() const {
    const EquipmentLoadoutState& now = Recommendation.Current;
    switch (Recommendation.SuggestedSlot) {
        case UpgradeRecommendationSlot::MainWeapon: return now.MainWeapon;
        case UpgradeRecommendationSlot::SpecialWeapon: return now.SpecialWeapon;
        case UpgradeRecommendationSlot::HeadItem: return now.HeadItem;
        case UpgradeRecommendationSlot::PantsItem: return now.PantsItem;
        case UpgradeRecommendationSlot::BootsItem: return now.BootsItem;
        case UpgradeRecommendationSlot::VestItem: return now.VestItem;
        default: break;
    }
    if (Side == Sides::Offense) return now.MainWeapon;
    return now.VestItem;
}

// ---- Figures
LevelDifficultyConfigSO::DifficultyResult GearAdvice::Rate(const LevelDifficultyConfigSO& table,
                                                           const LevelInfoSO& level,
                                                           const PlayerEquipment& equipment) {
    return table.GetDifficulty({.MainTotalDamage = float(equipment.GetMainTotalDamage()),
                                .SpecialTotalDamage = float(equipment.GetSpecialTotalDamage()),
                                .MainLevelRealization = level.MainLevelRealization,
                                .SpecialLevelRealization = level.SpecialLevelRealization,
                                .TotalPlayerHealth = float(equipment.GetTotalPlayerHealth()),
                                .RecommendedHealth = float(level.RecommendHealth),
                                .TotalEnemyHealth = float(level.TotalEnemyHealth)});
}

int GearAdvice::ValueOf(const Ref<ItemDataSO>& item) {
    if (auto* weapon = Cast<WeaponDataSO>(item.Get())) return weapon->GetTotalDamage(-1);
    if (auto* outfit = Cast<OutfitDataSO>(item.Get())) return outfit->GetHealth(-1);
    return 0;
}

int GearAdvice::HealthOf(const EquipmentLoadoutState& loadout) {
    return ValueOf(loadout.HeadItem) + ValueOf(loadout.PantsItem) + ValueOf(loadout.BootsItem) +
           ValueOf(loadout.VestItem);
}

int GearAdvice::RateLoadout(const EquipmentLoadoutState& loadout) const {
    const LevelInfoSO& level = *_context.LevelInfo;
    float ratio = 0;
    if (Side == Sides::Offense) {
        ratio = LevelDifficultyConfigSO::GetOffenseRatio(
            float(ValueOf(loadout.MainWeapon)), float(ValueOf(loadout.SpecialWeapon)),
            level.MainLevelRealization, level.SpecialLevelRealization, float(level.TotalEnemyHealth));
    } else {
        ratio =
            LevelDifficultyConfigSO::GetDefenseRatio(float(HealthOf(loadout)), float(level.RecommendHealth));
    }
    return _context.DifficultyConfig->GetDifficultyIndex(ratio, Side);
}

int GearAdvice::MissingForEasier() const {
    const EquipmentLoadoutState& after = Recommendation.AfterUpgrade;
    const LevelInfoSO& level = *_context.LevelInfo;
    int difficulty = RateLoadout(after);
    if (difficulty == 0) return 0;
    const auto& step = _context.DifficultyConfig->Entries[size_t(difficulty)];
    if (Side == Sides::Defense)
        return int(float(level.RecommendHealth) / step.DefenseFrom) - HealthOf(after) + 1;
    float damage = LevelDifficultyConfigSO::GetLoadoutEffectiveDamage(
        float(ValueOf(after.MainWeapon)), float(ValueOf(after.SpecialWeapon)), level.MainLevelRealization,
        level.SpecialLevelRealization);
    bool isSpecial = Recommendation.SuggestedSlot == UpgradeRecommendationSlot::SpecialWeapon;
    float used = isSpecial ? level.SpecialLevelRealization : level.MainLevelRealization;
    return used > 0 ? int((float(level.TotalEnemyHealth) / step.OffenseFrom - damage) / used) + 1 : 0;
}
