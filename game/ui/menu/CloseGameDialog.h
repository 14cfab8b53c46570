// Asks whether the player wants to stop playing.
#pragma once

class CloseGameDialog : public Component {
    COMPONENT(CloseGameDialog, Component)
public:
    void CloseGame();
};
