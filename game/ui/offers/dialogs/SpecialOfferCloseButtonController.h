// Shows the way out of an offer only after a while.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/pictures/Image.h"

class SpecialOfferCloseButtonController : public Component {
    COMPONENT(SpecialOfferCloseButtonController, Component)
public:
    Ref<SceneObject> OfferDialogRoot;  // by its name the game remembers that the offer was seen
    Ref<Button> CloseButton;
    Ref<Image> Loader;  // fills up meanwhile
    bool ShowDelay = false;
    float ShowDelayTime = 3;  // seconds; the game may stand still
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
