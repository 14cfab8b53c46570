// Opens the missions of the day: its PopupReference has a DailyMissionsScreen.
#pragma once
#include "game/ui/dialogs/DialogOpener.h"

class DailyMissionsOpener : public DialogOpener {
    COMPONENT(DailyMissionsOpener, DialogOpener)
protected:
    void OnLoaded(Zemko::UISystem::DialogPopup&) override;
};
