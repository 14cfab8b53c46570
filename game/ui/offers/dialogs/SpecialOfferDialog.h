// The component of every offer's dialog: turns its buttons into one of three answers.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Label.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/widgets/progress/SuccessfulActionView.h"

class SpecialOfferDialog : public Component {
    COMPONENT(SpecialOfferDialog, Component)
public:
    enum class ResponseTypes { Cancel = -1, Failure, Success };

    Ref<Zemko::UISystem::DialogPopup> OwnerPopup;
    Ref<Button> CloseButton;
    Ref<Label> TimeView;  // for offers that expire; may be missing
    Ref<SuccessfulActionView> SuccessfulNotification, FailureNotification;
    Hook<> SuccessEvent, FailureEvent;
    Event<ResponseTypes> ResultEvent;
    int SubResponse = -1;            // the popup's last answer
    bool DontHideAfterFail = false;  // the player may try again

    void SendResponse(int typeIndex) { SendResponse(ResponseTypes(typeIndex)); }
    virtual void SendResponse(ResponseTypes);
    void SendCancel() { SendResponse(ResponseTypes::Cancel); }
    void SendSuccess() { SendResponse(ResponseTypes::Success); }
    void SendFailure() { SendResponse(ResponseTypes::Failure); }
    void OnSuccess(ResponseTypes);

    void OnCreated() override;

private:
    void OnReply(int result) { SubResponse = result; }
};
