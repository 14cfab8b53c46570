#include "game/ui/map/levels/UpgradeOrRiskDialog.h"

#include "game/app/config/GameConfig.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/ui/widgets/layout/RemoveEntry.h"

DESCRIBE(UpgradeOrRiskDialog) {
    FIELDS(Popup, DamageStateView, HealthStateView, NoSuggestion);
    NEEDS(Popup);
    METHODS(EquipClick, RiskClick);
}

void UpgradeOrRiskDialog::SetData(Context context) {
    _context = std::move(context);
    Recommend();
    bool isOffense = _side == Sides::Offense;
    DamageStateView.Root->SetActive(isOffense);
    HealthStateView.Root->SetActive(!isOffense);
    if (NoSuggestion) NoSuggestion->SetActive(!_recommendation.HasRecommendation());
    ShowSide(isOffense ? DamageStateView : HealthStateView);
}

// The weak side first; where nothing better is known for it, the other, unless that is calm already.
void UpgradeOrRiskDialog::Recommend() {
    auto ask = [&](Sides side) {
        return _upgradeRecommendationService.GetRecommendation(side, _context.UpgradeRecommendation,
                                                               *_context.PlayerEquipment);
    };
    _side = _context.DifficultyResult.DifficultyType;
    _recommendation = ask(_side);
    if (_recommendation.HasRecommendation()) return;
    Sides otherSide = _side == Sides::Offense ? Sides::Defense : Sides::Offense;
    UpgradeRecommendationResult other = ask(otherSide);
    if (!other.HasRecommendation() || RateLoadout(other.Current, otherSide) == 0) return;
    _side = otherSide;
    _recommendation = other;
}

// ---- Figures
static int ValueOf(const Ref<ItemDataSO>& item) {
    if (auto* weapon = Cast<WeaponDataSO>(item.Get())) return weapon->GetTotalDamage(-1);
    if (auto* outfit = Cast<OutfitDataSO>(item.Get())) return outfit->GetHealth(-1);
    return 0;
}

int UpgradeOrRiskDialog::RateLoadout(const EquipmentLoadoutState& loadout, Sides side) const {
    const LevelInfoSO& level = *_context.LevelInfo;
    float ratio = 0;
    if (side == Sides::Offense) {
        ratio = LevelDifficultyConfigSO::GetOffenseRatio(
            float(ValueOf(loadout.MainWeapon)), float(ValueOf(loadout.SpecialWeapon)),
            level.MainLevelRealization, level.SpecialLevelRealization, float(level.TotalEnemyHealth));
    } else {
        int health = ValueOf(loadout.HeadItem) + ValueOf(loadout.PantsItem) + ValueOf(loadout.BootsItem) +
                     ValueOf(loadout.VestItem);
        ratio = LevelDifficultyConfigSO::GetDefenseRatio(float(health), float(level.RecommendHealth));
    }
    return _context.DifficultyConfig->GetDifficultyIndex(ratio, side);
}

Ref<ItemDataSO> UpgradeOrRiskDialog::CurrentItem() const {
    const EquipmentLoadoutState& now = _recommendation.Current;
    switch (_recommendation.SuggestedSlot) {
        case UpgradeRecommendationSlot::MainWeapon: return now.MainWeapon;
        case UpgradeRecommendationSlot::SpecialWeapon: return now.SpecialWeapon;
        case UpgradeRecommendationSlot::HeadItem: return now.HeadItem;
        case UpgradeRecommendationSlot::PantsItem: return now.PantsItem;
        case UpgradeRecommendationSlot::BootsItem: return now.BootsItem;
        case UpgradeRecommendationSlot::VestItem: return now.VestItem;
        default: break;
    }
    if (_side == Sides::Offense) return now.MainWeapon;
    return now.VestItem;
}

// ---- The panel
static void ShowCard(const UiRect& root, Prefab& card, const Ref<ItemDataSO>& item) {
    for (SceneObject* old : root.Obj().Children()) RemoveEntry(*old);
    if (!item) return;
    SceneObject& made = card.Instantiate(&root.Obj());
    made.GetComponent<ShopItemView>()->SetData(item);
    made.SetActive(true);
}

void UpgradeOrRiskDialog::ShowSide(const StateData& panel) const {
    int now = RateLoadout(_recommendation.Current, _side);
    int then = _recommendation.HasRecommendation() ? RateLoadout(_recommendation.AfterUpgrade, _side) : now;
    ShowHalf(now, CurrentItem(), *panel.CurrentValueIcon, *panel.CurrentValue, *panel.CurrentDifficultyName,
             panel.CurrentDifficultyPoints);
    ShowHalf(then, _recommendation.SuggestedItem, *panel.UpgradedValueIcon, *panel.UpgradedValue,
             *panel.UpgradedDifficultyName, panel.UpgradedDifficultyPoints);
    ShowCard(*panel.CurrentItemsRoot, *panel.ItemCardTemplate, CurrentItem());
    ShowCard(*panel.RecommendedItemsRoot, *panel.ItemCardTemplate, _recommendation.SuggestedItem);
}

void UpgradeOrRiskDialog::ShowHalf(int difficulty, const Ref<ItemDataSO>& item, Image& icon, Label& value,
                                   Label& name, const std::vector<Ref<DifficultyPointView>>& points) const {
    ShowDifficulty(*_context.DifficultyConfig, difficulty, name, points);
    value.SetText(GameConfig::FormatNumber(ValueOf(item)));
    icon.Colour = value.Colour = name.Colour;
}

void UpgradeOrRiskDialog::EquipClick() {
    UpgradeRequested.Raise(_recommendation.SuggestedItem);
    Popup->Reply(kUpgrade);
}
