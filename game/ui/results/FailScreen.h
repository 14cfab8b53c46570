// The level is lost: what he earned, and the way on.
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

    void Pay();  // at once: whoever closes the game before this page comes is paid all the same
    void PlayAgain();
    void ReturnToMenu();

protected:
    void Begin() override;

private:
    Routine Show();
    void Restart();

    bool _isPaid = false;
};
