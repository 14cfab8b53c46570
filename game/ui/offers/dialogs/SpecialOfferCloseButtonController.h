// Shows an offer's close button only after a delay.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/pictures/Image.h"

class SpecialOfferCloseButtonController : public Component {
    COMPONENT(SpecialOfferCloseButtonController, Component)
public:
    Ref<SceneObject> OfferDialogRoot;  // its name is the key that remembers a seen offer
    Ref<Button> CloseButton;
    Ref<Image> Loader;  // fills up during the delay
    bool ShowDelay = false;
    float ShowDelayTime = 3;  // seconds, also while the game is paused
    bool DelayOnlyFirstShow = false;

    void ResetAll();

    void OnEnabled() override;

private:
    std::string Key() const;
    bool MustWait() const;
    Routine ShowLater();
    void Show();

    bool _isShowed = false;
};
