// Opens a dialog about an object that isn't unlocked yet.
#pragma once
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/screens/TransitionSettings.h"

class UnlockObjectFromDialog : public Component {
    COMPONENT(UnlockObjectFromDialog, Component)
public:
    Ref<Prefab> Dialog;

    void OpenDialog();

private:
    void OnResult(int result);

    Ref<Zemko::UISystem::DialogPopup> _activeDialog;
};
