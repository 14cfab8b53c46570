/*
 * Compares the item the player wears with a suggested one, and turns his choice into a reply.
 * SetData has to come before the clicks: it works out the advice, picks the panel for damage or
 * for health, and fills its halves for now and for after the upgrade.
 */
#include "game/ui/map/levels/UpgradeOrRiskDialog.h"

#include "game/app/config/GameConfig.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/ui/widgets/layout/RemoveEntry.h"

DESCRIBE(UpgradeOrRiskDialog) {
    FIELDS(Popup, DamageStateView, HealthStateView, MissingText, NoSuggestion);
    NEEDS(Popup);
    METHODS(EquipClick, RiskClick);
}

void UpgradeOrRiskDialog::SetData(Context context) {
    _context = std::move(context);
    // Built from the member, because the parameter has just been moved from.
    _advice = GearAdvice(_context);
    bool isOffense = _advice.Side == GearAdvice::Sides::Offense;
    DamageStateView.Root->SetActive(isOffense);
    HealthStateView.Root->SetActive(!isOffense);
    if (NoSuggestion) NoSuggestion->SetActive(!_advice.Recommendation.HasRecommendation());
    ShowSide(isOffense ? DamageStateView : HealthStateView);
}

// ---- The panel
static void ShowCard(const UiRect& root, Prefab& card, const Ref<ItemDataSO>& item) {
    // Old cards go first, so that filling the panel again doesn't pile them up.
    for (SceneObject* old : root.Obj().Children()) RemoveEntry(*old);
    if (!item) return;
    SceneObject& made = card.Instantiate(&root.Obj());
    made.GetComponent<ShopItemView>()->SetData(item);
    made.SetActive(true);
}

void UpgradeOrRiskDialog::ShowSide(const StateData& panel) const {
    const UpgradeRecommendationResult& advised = _advice.Recommendation;
    Ref<ItemDataSO> worn = _advice.CurrentItem(), better = advised.SuggestedItem;
    // Whole loadouts are rated, so a better item can still leave the difficulty as it was.
    int now = _advice.RateLoadout(advised.Current), then = _advice.RateLoadout(advised.AfterUpgrade);
    ShowHalf(now, worn, *panel.CurrentValueIcon, *panel.CurrentValue, *panel.CurrentDifficultyName,
             panel.CurrentDifficultyPoints);
    ShowHalf(then, better, *panel.UpgradedValueIcon, *panel.UpgradedValue, *panel.UpgradedDifficultyName,
             panel.UpgradedDifficultyPoints);
    ShowCard(*panel.CurrentItemsRoot, *panel.ItemCardTemplate, worn);
    ShowCard(*panel.RecommendedItemsRoot, *panel.ItemCardTemplate, better);
    // If the rating is 3 both before and after, and 40 is missing, the text gives 40 and the name
    // of entry 2. At rating 0 there is no easier entry to name, so the missing number has to be 0
    // there.
    int missing = then == now ? _advice.MissingForEasier() : 0;
    panel.StillMissing->SetText(missing == 0
                                    ? ""
                                    : Format(MissingText, GameConfig::FormatNumber(missing),
                                             _context.DifficultyConfig->Entries[size_t(then - 1)].Name));
}

void UpgradeOrRiskDialog::ShowHalf(int difficulty, const Ref<ItemDataSO>& item, Image& icon, Label& value,
                                   Label& name, const std::vector<Ref<DifficultyPointView>>& points) const {
    // Has to come first: it gives the name the colour that the icon and the value copy below.
    ShowDifficulty(*_context.DifficultyConfig, difficulty, name, points);
    value.SetText(GameConfig::FormatNumber(GearAdvice::ValueOf(item)));
    icon.Colour = value.Colour = name.Colour;
}

void UpgradeOrRiskDialog::EquipClick() {
    Ref<ItemDataSO> better = _advice.Recommendation.SuggestedItem;
    UpgradeRequested.Raise(better ? better : _advice.CurrentItem());
    Popup->Reply(kUpgrade);
}
