// The player's choices: the quality of the picture, his privacy, his subscriptions.
#pragma once
#include "engine/ui/Control.h"

class GameOptionsDialog : public Component {
    COMPONENT(GameOptionsDialog, Component)
public:
    Ref<Toggle> GraphicsHighToggle, GraphicsLowToggle;
    Ref<Button> ConsentFormButton;  // only where the law asks for a form

    void OnSetGraphicsHigh(bool value);
    void OnSetGraphicsLow(bool value);
    void OpenPrivacyPolicy();
    void OpenTermsOfUse();
    void OpenConsentForm();
    void OpenManageSubscriptions();

    void OnStarted() override;
};
