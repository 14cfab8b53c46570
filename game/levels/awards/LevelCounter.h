// Reports the player's level, as shown in the menu, to the achievements.
#pragma once

class LevelCounter : public Component {
    COMPONENT(LevelCounter, Component)
public:
    std::string StatKey = "PlayerLevel";

    void Count();
};
