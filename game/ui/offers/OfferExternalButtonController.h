// Shows a button for as long as its offer is available.
#pragma once
#include "engine/ui/controls/Button.h"
#include "game/ui/offers/OfferController.h"

class OfferExternalButtonController : public Component {
    COMPONENT(OfferExternalButtonController, Component)
public:
    Ref<OfferController> Offer;
    Ref<Button> GetButton;
    bool CheckAvailable = true;

    void OnCreated() override;
    void OnFrame() override;

private:
    void OnClick() { Offer->Open(); }
};
