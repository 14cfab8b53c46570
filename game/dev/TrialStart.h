// Takes the developer straight to a level or to one page. The services start first, as always; nothing of it
// is saved.
#pragma once

class LevelInfoSO;

class TrialStart : public Component {
    COMPONENT(TrialStart, Component)
public:
    std::string Level;  // its scene's name, or the beginning of it: "10"; or a scene that is no level
    std::string Show;   // a template of the interface: "ui/dialogs/options"

    // Throws when there is no such level or template, so that the program ends instead of showing the menu.
    static void Check(const std::string& level, const std::string& show);
    static Ref<LevelInfoSO> FindLevel(const std::string& name);  // null for other scenes
    static void GiveGear(const LevelInfoSO& level);              // as much as the level asks for

    void OnFrame() override;

private:
    static std::string FindScene(const std::string& name);
    Routine ShowPage();
    bool _isDone = false;
};
