// Starts a lost level again. The automated player alone would wait at the end screen forever.
#pragma once
#include "game/autoplayer/AutoPlayerInput.h"
#include "game/core/Services.h"

class LostLevelRetry : public Component {
    COMPONENT(LostLevelRetry, Component)
public:
    void OnCreated() override { The<LostLevelRetry> = this; }
    void OnFrame() override {
        AutoPlayerInput::Tap("fail_screen_again");
        AutoPlayerInput::Tap("mission_play_risk");  // however hard the level is
    }
};
