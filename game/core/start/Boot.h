// The game's first scene waits here until the SDK is ready, then goes on to the scene with the services.
#pragma once

class Boot : public Component {
    COMPONENT(Boot, Component)
public:
    std::string AppStartScene = "AppLoad";

    void OnStarted() override;
    void OnDisabled() override;

private:
    void OnVelloranInitialized();
};
