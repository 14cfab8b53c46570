// The root of a level's interface. The level tells it when play starts and ends.
#pragma once
#include "engine/ui/UiRect.h"
#include "game/core/Services.h"
#include "game/player/IPlayerScreen.h"
#include "game/ui/screens/UIScreenView.h"

class Humanoid;
class PlayerControllsUI;
class PlayerHealth;
class PlayerHealthUI;

class GameCanvas : public Component, public IPlayerScreen {
    COMPONENT(GameCanvas, Component)
public:
    Ref<SceneObject> StartScreen;
    Ref<PlayerHealthUI> PlayerStatsView;
    Ref<Zemko::UISystem::UIScreenView> PlayerControlls;  // its object also has the PlayerControllsUI
    Ref<Zemko::UISystem::UIScreenView> FailScreen, WinScreen;
    float EndScreenShowDelay = 2;  // seconds of game time

    Ref<Humanoid> Player() const;  // none without a level
    Ref<PlayerHealth> PlayersHealth() const;

    void OnCreated() override;
    void OnStartGame();
    void OnWin() { StartRoutine(ShowLater(WinScreen)); }
    void OnFail() { StartRoutine(ShowLater(FailScreen)); }
    void Kill();  // kills the player; for developers

    // ---- For scripted moments
    void ShowControlls() override;
    void HideControlls() override;
    void ShowStates() override;
    void HideStates() override;
    void ResetCrosshairToCenter() override;
    Box FightArea() override { return _fightArea->ScreenBox(); }
    void Ask(const Offer&, std::function<void(Answers)> answer) override;

private:
    PlayerControllsUI& Controlls() const;
    Routine ShowLater(Ref<Zemko::UISystem::UIScreenView> screen);

    Ref<UiRect> _fightArea;
};

// Lets a scene's events show and hide parts of the interface.
class GameCanvasAction : public Component {
    COMPONENT(GameCanvasAction, Component)
public:
    void ShowControlls() { Tell(&IPlayerScreen::ShowControlls); }
    void HideControlls() { Tell(&IPlayerScreen::HideControlls); }
    void ShowStates() { Tell(&IPlayerScreen::ShowStates); }  // the player's health
    void HideStates() { Tell(&IPlayerScreen::HideStates); }
    void Show() { Tell(&IPlayerScreen::ShowAll); }
    void Hide() { Tell(&IPlayerScreen::HideAll); }

private:
    void Tell(void (IPlayerScreen::*what)()) {
        if (The<IPlayerScreen>) (*The<IPlayerScreen>.*what)();  // none when the scene runs alone
    }
};
