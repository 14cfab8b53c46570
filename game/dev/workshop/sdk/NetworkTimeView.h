// Shows the time of day that the time servers tell.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/core/time/network/NetworkClock.h"

class NetworkTimeView : public Component {
    COMPONENT(NetworkTimeView, Component)
public:
    Ref<Zemko::TimeManagement::NetworkClock> Clock;
    Ref<Label> View;
    std::string Unknown;  // in its place while none answers

    void OnFrame() override;
};
