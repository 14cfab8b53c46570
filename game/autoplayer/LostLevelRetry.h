// Begins a lost level anew. The automated player doesn't: he stands before the end screen until somebody
// leads on.
#pragma once
#include "game/autoplayer/AutoPlayerInput.h"
#include "game/core/Services.h"

class LostLevelRetry : public Component {
    COMPONENT(LostLevelRetry, Component)
public:
    void OnCreated() override { The<LostLevelRetry> = this; }
    void OnFrame() override {
        AutoPlayerInput::Tap("fail_screen_again");
        AutoPlayerInput::Tap("mission_play_risk");  // however hard it will be
    }
};
