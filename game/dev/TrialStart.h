// Takes the developer straight to a level or to one page. The services start first, as always; nothing of it
// is saved.
#pragma once

class LevelInfoSO;

class TrialStart : public Component {
    COMPONENT(TrialStart, Component)
public:
    std::string Level;  // its scene's name, or the beginning of it: "10"; or a scene that is no level
    std::string Show;   // a template of the interface: "ui/dialogs/options"

    static Ref<LevelInfoSO> FindLevel(const std::string& name);  // none for other scenes
    static void GiveGear(const LevelInfoSO& level);              // as much as the level asks for

    void OnFrame() override;

private:
    Routine ShowPage();
    bool _isDone = false;
};
