// Warns before a level that is too hard: suggests better equipment, with its effect, or playing anyway.
#pragma once
#include "game/levels/difficulty/GearAdvice.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/items/ItemViews.h"
#include "game/ui/map/levels/DifficultyPointView.h"

class UpgradeOrRiskDialog : public Component {
    COMPONENT(UpgradeOrRiskDialog, Component)
public:
    enum Answers { kUpgrade = 0, kRisk = 1 };
    struct StateData {  // the panel for damage or for health
        Ref<SceneObject> Root;
        Ref<Image> CurrentValueIcon, UpgradedValueIcon;
        Ref<Label> CurrentValue, UpgradedValue;
        Ref<Label> CurrentDifficultyName, UpgradedDifficultyName;
        std::vector<Ref<DifficultyPointView>> CurrentDifficultyPoints, UpgradedDifficultyPoints;
        Ref<UiRect> CurrentItemsRoot, RecommendedItemsRoot;
        Ref<Prefab> ItemCardTemplate;  // with a ShopItemView
        Ref<Label> StillMissing;       // says what is missing if the item makes the level no easier by itself
    };
    using Context = GearAdvice::Context;

    Ref<Zemko::UISystem::DialogPopup> Popup;
    StateData DamageStateView, HealthStateView;
    std::string MissingText;                  // {0} is the number, {1} the easier difficulty
    Ref<SceneObject> NoSuggestion;            // covers the suggestion's half when there is none
    Event<Ref<ItemDataSO>> UpgradeRequested;  // the better item, or the one to improve; none: he wears none

    void SetData(Context context);
    void EquipClick();
    void RiskClick() { Popup->Reply(kRisk); }

private:
    void ShowSide(const StateData&) const;
    void ShowHalf(int difficulty, const Ref<ItemDataSO>& item, Image& icon, Label& value, Label& name,
                  const std::vector<Ref<DifficultyPointView>>& points) const;

    Context _context;
    GearAdvice _advice;
};
RECORD(UpgradeOrRiskDialog::StateData, Root, CurrentValueIcon, UpgradedValueIcon, CurrentValue, UpgradedValue,
       CurrentDifficultyName, UpgradedDifficultyName, CurrentDifficultyPoints, UpgradedDifficultyPoints,
       CurrentItemsRoot, RecommendedItemsRoot, ItemCardTemplate, StillMissing)
