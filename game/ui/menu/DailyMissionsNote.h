// How far the player is with the missions of the day, on their card of the base.
#pragma once
#include "engine/ui/text/Label.h"

class DailyMissionsNote : public Component {
    COMPONENT(DailyMissionsNote, Component)
public:
    Ref<Label> View;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Update();
};
