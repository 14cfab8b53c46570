// The game from its start, with the menu played with every kind of device.
#pragma once
#include "tests/levels/PlayedGame.h"

class PlayedMenuTest : public PlayedGameTest {
protected:
    void WaitForMenu(Devices device = Touch);  // and closes the offer that it may begin with
    void Wait(double seconds) {
        Until(seconds, [] { return false; });
    }

    void Press(const std::string& path, Devices device = Touch) { Press(At<UiRect>(path), device); }
    void Press(UiRect& control, Devices device);
    void Key(const char* name);

    void Win(const char* scene, Devices device);
    std::string OpenDialog();  // "" if none is open
};
