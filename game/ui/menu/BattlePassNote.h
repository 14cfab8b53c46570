// How far the player is in the season, on its card of the base.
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
