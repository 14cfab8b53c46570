#include "game/ui/hud/ExitLevelDialog.h"

#include "game/core/Services.h"
#include "game/levels/manager/LevelManager.h"

DESCRIBE(ExitLevelDialog) {
    FIELDS(Dialog);
    NEEDS(Dialog);
    METHODS(ExitClick, ContinueClick);
}

void ExitLevelDialog::ExitClick() {
    Dialog->Hide();
    if (auto level = The<LevelManager>) level->Leave();
}
