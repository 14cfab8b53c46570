// As many frames as the machine can make, and scenes by name.
#pragma once

class PerfMenu : public Component {
    COMPONENT(PerfMenu, Component)
public:
    void LoadScene(std::string name);
    void OnCreated() override;
};
