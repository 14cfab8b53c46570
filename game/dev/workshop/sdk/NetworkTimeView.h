// Shows the time of day from the time servers.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/core/time/network/NetworkClock.h"

class NetworkTimeView : public Component {
    COMPONENT(NetworkTimeView, Component)
public:
    Ref<Zemko::TimeManagement::NetworkClock> Clock;
    Ref<Label> View;
    std::string Unknown;  // shown while no server answers

    void OnFrame() override;
};
