// The time left of a countdown, in seconds and as a ring that empties.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/core/time/TrueSimpleTimer.h"

class TimeLeftView : public Component {
    COMPONENT(TimeLeftView, Component)
public:
    Ref<TrueSimpleTimer> Timer;
    Ref<Label> Seconds;
    Ref<Image> Ring;

    void OnFrame() override;

private:
    float _longest = 0;
};
