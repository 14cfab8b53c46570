// Who has lost a level twice in a row hears of a better thing that he has or can pay for: the one that the
// map would name. He also gets the map's warning before he tries again. Both come back after every second
// loss.
#pragma once
#include "game/levels/difficulty/GearAdvice.h"

class BetterGear : public Component {
    COMPONENT(BetterGear, Component)
public:
    Ref<LevelDifficultyConfigSO> DifficultyConfig;
    Ref<Prefab> UpgradeOrRiskAsset;  // with an UpgradeOrRiskDialog
    std::string Wear, Buy, Improve;  // the advice, by what he can do at once: "{0} would help here."

    std::string Advice() const;                             // empty when there is nothing of the kind
    bool TryWarn(std::function<void(int answer)> onReply);  // once; false: he may go on
    void ShowInMenu() const;                                // the menu opens with that thing, if there is one

private:
    struct Help {
        Ref<ItemDataSO> Item;
        std::string Advice;
    };
    GearAdvice::Context Rate() const;
    Help Find() const;

    bool _hasWarned = false;
};
