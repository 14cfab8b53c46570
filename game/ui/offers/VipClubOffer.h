// The dialog that offers the club's subscription.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Label.h"
#include "game/ui/dialogs/DialogPopup.h"

class VipClubOfferDialog : public Component {
    COMPONENT(VipClubOfferDialog, Component)
public:
    Ref<Zemko::UISystem::DialogPopup> GetDialog;
    Ref<Label> SubInfoView, DisclaimerView;
    Ref<Button> PrivacyButton, TermsButton, RestoreButton;
    std::string Disclaimer_Android =  // {0} is the price
        "The club is a subscription: it renews itself, and your store account is charged {0}, every week "
        "until you cancel it. While it runs, there are no ads between levels, levels pay 30 percent more, "
        "and the members' things are yours to use. Cancel in your store account's subscription settings, "
        "at the latest 24 hours before a week ends. The terms of use and the privacy policy hold.";
    std::string Disclaimer_IOS;

    const std::string& GetDisclaimer() const { return Disclaimer_Android; }
    void Refresh();

    void OnCreated() override;
    void OnStarted() override;

private:
    Routine RefreshLater();
    void ShowPrivacy();
    void ShowTerms();
    void OnReply(int) { Refresh(); }
};

class VipClubOfferCaller : public Component {
    COMPONENT(VipClubOfferCaller, Component)
public:
    void Call();
};
