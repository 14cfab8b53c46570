// Opens the season's window: its PopupReference has a BattlePassScreen.
#pragma once
#include "game/ui/dialogs/DialogOpener.h"

class BattlePassOpener : public DialogOpener {
    COMPONENT(BattlePassOpener, DialogOpener)
};
