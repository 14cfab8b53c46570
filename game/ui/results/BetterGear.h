// After every second loss in a row, recommends a better item that the player owns or can afford: the same one
// that the map would suggest. If he tries again, he first gets the map's warning about levels that are too
// hard.
#pragma once
#include "game/levels/difficulty/GearAdvice.h"

class BetterGear : public Component {
    COMPONENT(BetterGear, Component)
public:
    Ref<LevelDifficultyConfigSO> DifficultyConfig;
    Ref<Prefab> UpgradeOrRiskAsset;  // with an UpgradeOrRiskDialog
    std::string Wear, Buy, Improve;  // the advice for each thing he can do: "{0} would help here."

    std::string Advice() const;                             // empty when there is no such item
    bool TryWarn(std::function<void(int answer)> onReply);  // warns once; false: no warning, go on
    void ShowInMenu() const;                                // the next menu opens at that item, if any

private:
    struct Help {
        Ref<ItemDataSO> Item;
        std::string Advice;
    };
    GearAdvice::Context Rate() const;
    Help Find() const;

    bool _hasWarned = false;
};
