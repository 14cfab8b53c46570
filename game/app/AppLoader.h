// Starts the services' root and, once it is ready, chooses and loads the first scene of the game.
#pragma once
#include "engine/program/App.h"
#include "game/core/Services.h"

class AppVersionResolver;
class SceneLoaderController;

namespace Zemko::AppBootSystem {

class AppRoot;

class AppLoader : public Component {
    COMPONENT(AppLoader, Component)
public:
    Ref<SceneLoaderController> SceneLoader;
    std::string MenuScene = "MainMenu";
    std::string TestScene;  // when set, it is always the first scene
    Ref<AppVersionResolver> AppResolver;
    Ref<class AppRoot> AppRoot;  // the AppRoot of this scene

    void OnCreated() override { The<AppLoader> = this; }
    void OnEnabled() override { App::SetStarting(true); }
    void OnStarted() override { StartRoutine(Start()); }
    void OnDisabled() override { App::SetStarting(false); }

private:
    Routine Start();
    std::string ChooseFirstScene();
};

}  // namespace Zemko::AppBootSystem
