// The screen after a lost level: what the player earned, and where to go next.
#pragma once
#include "engine/ui/controls/Button.h"
#include "game/ui/results/BetterGear.h"
#include "game/ui/results/LevelEndScreen.h"

class FailScreen : public LevelEndScreen {
    COMPONENT(FailScreen, LevelEndScreen)
public:
    FailScreen() { ShowControllsDelay = 0.5f; }

    Ref<Button> RestartButton, MenuButton;
    Ref<BetterGear> Gear;

    void Pay();  // at the end of the level, in case the player closes the game before this page
    void PlayAgain();
    void ReturnToMenu();

protected:
    void Begin() override;

private:
    Routine Show();
    void Restart();

    bool _isPaid = false;
};
