// The player's choices: the quality of the picture, his privacy, his subscriptions.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"

class GameOptionsDialog : public Component {
    COMPONENT(GameOptionsDialog, Component)
public:
    Ref<Toggle> GraphicsHighToggle, GraphicsLowToggle;
    Ref<SceneObject> LinksRoot;          // the buttons below
    Ref<Button> ConsentFormButton;       // only where the law asks for a form
    Ref<Button> RestorePurchasesButton;  // only where the store can do that

    void OnSetGraphicsHigh(bool value);
    void OnSetGraphicsLow(bool value);
    void OpenPrivacyPolicy();
    void OpenTermsOfUse();
    void OpenConsentForm();
    void OpenManageSubscriptions();
    void RestorePurchases();

    void OnStarted() override;
};
