// Asks whether the player wants to leave the level.
#pragma once
#include "game/ui/dialogs/DialogPopup.h"

class ExitLevelDialog : public Component {
    COMPONENT(ExitLevelDialog, Component)
public:
    Ref<Zemko::UISystem::DialogPopup> Dialog;

    void ExitClick();
    void ContinueClick() { Dialog->Hide(); }
};
