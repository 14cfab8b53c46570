#include "game/ui/offers/OfferExternalButtonController.h"

DESCRIBE(OfferExternalButtonController) {
    FIELDS(Offer, GetButton, CheckAvailable);
    NEEDS(Offer, GetButton);
}

void OfferExternalButtonController::OnCreated() {
    GetButton->Click.Add(this, &OfferExternalButtonController::OnClick);
}
void OfferExternalButtonController::OnFrame() {
    if (CheckAvailable && Offer) GetButton->Obj().SetActive(Offer->IsAvailable());
}
