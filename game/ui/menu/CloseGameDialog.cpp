#include "game/ui/menu/CloseGameDialog.h"

#include "engine/program/App.h"

DESCRIBE(CloseGameDialog) {
    METHODS(CloseGame);
}

void CloseGameDialog::CloseGame() {
    App::Quit();
}
