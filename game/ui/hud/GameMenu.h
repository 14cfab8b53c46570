// Lets the player leave a level: pauses the game and asks first. It also pauses when a gamepad is unplugged.
#pragma once
#include "engine/ui/controls/Button.h"
#include "game/core/time/GameTime.h"
#include "game/ui/dialogs/DialogPopup.h"

class GameMenu : public Component {
    COMPONENT(GameMenu, Component)
public:
    Ref<Button> HomeButton;  // shown only where there is a menu to return to
    Ref<Prefab> LeaveLevelDialog;
    Ref<Prefab> CloseGameDialog;  // asked where there is no menu yet
    Ref<Prefab> GamepadLostDialog;

    void HomeClick() { Ask(LeaveLevelDialog); }
    void Back();  // the "back" key was pressed
    void ShowHome();

    void OnStarted() override;
    void OnDestroyed() override { GameTime::RemovePauseRequest(_pauseRequest); }

private:
    void OnGamepadLost() { Ask(GamepadLostDialog); }
    void Ask(const Ref<Prefab>& dialog);
    void DialogLoaded(bool valid, const Ref<Zemko::UISystem::DialogPopup>& popup);
    void OnDialogHide();

    bool _dialogExists = false;
    GameTime::PauseRequest _pauseRequest = std::make_shared<GameTimePauseRequest>();
};
