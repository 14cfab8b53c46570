// Keeps the console off until somebody unlocks it, then gives it the game's commands.
#pragma once

class LogConsole;

class AdminPanel : public Component {
    COMPONENT(AdminPanel, Component)
public:
    static inline PerRun<bool> Initialized;

    Ref<LogConsole> Console;
    std::string PassPhrase;  // for saves that are exported or imported

    void Init();  // call it once a run
    void OnConsoleActaivateChanged();
    void OnClickConsoleButton();

private:
    bool _consoleCommandsRegistered = false;
};
