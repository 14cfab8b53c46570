// Which level has just ended: "Market Street, level 2 of 4".
#pragma once
#include "engine/ui/text/Label.h"

class LevelNameView : public Component {
    COMPONENT(LevelNameView, Component)
public:
    Ref<Label> TextView;

    void OnEnabled() override;
};
