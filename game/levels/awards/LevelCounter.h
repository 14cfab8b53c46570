// Counts the player's level, as his menu names it, for the achievements.
#pragma once

class LevelCounter : public Component {
    COMPONENT(LevelCounter, Component)
public:
    std::string StatKey = "PlayerLevel";

    void Count();
};
