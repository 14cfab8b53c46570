// Removes the limit of frames per second, and loads scenes by name.
#pragma once

class PerfMenu : public Component {
    COMPONENT(PerfMenu, Component)
public:
    void LoadScene(std::string name);
    void OnCreated() override;
};
