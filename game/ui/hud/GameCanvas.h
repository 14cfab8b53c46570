// The root of a level's interface. The level tells it of its start and end.
#pragma once
#include "game/ui/screens/UIScreenView.h"

class Humanoid;
class PlayerHealth;
class PlayerHealthUI;

class GameCanvas : public Component {
    COMPONENT(GameCanvas, Component)
public:
    Ref<SceneObject> StartScreen;
    Ref<PlayerHealthUI> PlayerStatsView;
    Ref<Zemko::UISystem::UIScreenView> PlayerControlls;  // also carries the PlayerControllsUI
    Ref<Zemko::UISystem::UIScreenView> FailScreen, WinScreen;
    float EndScreenShowDelay = 2;  // seconds of game time

    Ref<Humanoid> Player() const;  // none without a level
    Ref<PlayerHealth> PlayersHealth() const;

    void OnStartGame();
    void OnWin() { StartRoutine(ShowLater(WinScreen)); }
    void OnFail() { StartRoutine(ShowLater(FailScreen)); }
    void Kill();  // the player; for developers

private:
    Routine ShowLater(Ref<Zemko::UISystem::UIScreenView> screen);
};

// For scenes: shows and hides parts of it.
class GameCanvasAction : public Component {
    COMPONENT(GameCanvasAction, Component)
public:
    void ShowControlls();
    void HideControlls();
    void ShowStates();  // his health
    void HideStates();
    void Show() { ShowControlls(), ShowStates(); }
    void Hide() { HideControlls(), HideStates(); }

    void OnCreated() override;

private:
    Ref<GameCanvas> _gameCanvas;
};
