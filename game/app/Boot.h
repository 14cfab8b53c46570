// The game's first scene waits here until the SDK is ready, then goes on to the scene with the services.
#pragma once
#include "engine/program/App.h"

class Boot : public Component {
    COMPONENT(Boot, Component)
public:
    std::string AppStartScene = "AppLoad";

    void OnEnabled() override { App::SetStarting(true); }
    void OnStarted() override;
    void OnDisabled() override;

private:
    void OnVelloranInitialized();
};
