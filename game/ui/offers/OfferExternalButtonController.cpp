#include "game/ui/offers/OfferExternalButtonController.h"

DESCRIBE(OfferExternalButtonController) {
    FIELDS(Offer, GetButton, CheckAvailable);
}

void OfferExternalButtonController::OnCreated() {
    GetButton->Click.Add(this, &OfferExternalButtonController::OnClick);
}
void OfferExternalButtonController::OnFrame() {
    if (CheckAvailable && Offer) GetButton->Obj().SetActive(Offer->IsAvailable());
}
