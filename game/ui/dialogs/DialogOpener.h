// For a button of the menu: opens its dialog, unless that is open already.
#pragma once
#include "game/ui/dialogs/DialogPopup.h"

class DialogOpener : public Component {
    COMPONENT(DialogOpener, Component)
public:
    Ref<Prefab> PopupReference;
    void Open();

protected:
    virtual void OnLoaded(Zemko::UISystem::DialogPopup&) {}  // before it is shown

private:
    bool _isOpened = false;
};
