// The player's progress in the missions of the day, on their card at the base.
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
