// The player's settings: picture quality, privacy, subscriptions.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"

class GameOptionsDialog : public Component {
    COMPONENT(GameOptionsDialog, Component)
public:
    Ref<Toggle> GraphicsHighToggle, GraphicsLowToggle;
    Ref<SceneObject> LinksRoot;          // the parent of the buttons below
    Ref<Button> ConsentFormButton;       // shown only where the law requires the form
    Ref<Button> RestorePurchasesButton;  // shown only where the store supports it

    void OnSetGraphicsHigh(bool value);
    void OnSetGraphicsLow(bool value);
    void OpenPrivacyPolicy();
    void OpenTermsOfUse();
    void OpenConsentForm();
    void OpenManageSubscriptions();
    void RestorePurchases();

    void OnStarted() override;
};
