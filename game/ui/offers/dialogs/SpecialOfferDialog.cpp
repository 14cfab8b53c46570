#include "game/ui/offers/dialogs/SpecialOfferDialog.h"

DESCRIBE(SpecialOfferDialog) {
    FIELDS(OwnerPopup, CloseButton, TimeView, SuccessfulNotification, FailureNotification, SuccessEvent,
           FailureEvent, SubResponse, DontHideAfterFail);
    NEEDS(OwnerPopup);
    METHODS((SendResponse, int), SendCancel, SendSuccess, SendFailure);
}

void SpecialOfferDialog::OnCreated() {
    OwnerPopup->ResultEvent.Add(this, &SpecialOfferDialog::OnReply);
}

void SpecialOfferDialog::SendResponse(ResponseTypes response) {
    if (response < ResponseTypes::Cancel || response > ResponseTypes::Success) return;
    OwnerPopup->Reply(int(response));
    OnSuccess(response);
}

void SpecialOfferDialog::OnSuccess(ResponseTypes response) {
    if (response == ResponseTypes::Success) SuccessEvent.Invoke();
    else FailureEvent.Invoke();
    ResultEvent.Raise(response);
    if (response != ResponseTypes::Failure || !DontHideAfterFail) return OwnerPopup->Hide();
    if (FailureNotification) FailureNotification->Obj().SetActive(false);
}
