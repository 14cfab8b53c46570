// The player's progress in the season, on the season's card at the base.
#pragma once
#include "engine/ui/text/Label.h"

class BattlePassNote : public Component {
    COMPONENT(BattlePassNote, Component)
public:
    Ref<Label> View;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Update();
};
