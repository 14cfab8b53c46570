// How far the player is, on the cards of the base.
#pragma once
#include "engine/ui/Label.h"

class DailyMissionsNote : public Component {
    COMPONENT(DailyMissionsNote, Component)
public:
    Ref<Label> View;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Update();
};

class BattlePassNote : public Component {
    COMPONENT(BattlePassNote, Component)
public:
    Ref<Label> View;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Update();
};
