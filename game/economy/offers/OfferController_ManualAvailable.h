// An offer that somebody else allows.
#pragma once

class OfferController_ManualAvailable : public Component {
    COMPONENT(OfferController_ManualAvailable, Component)
public:
    bool Available = false;
};
