// The boss is always out of cover.
#pragma once
#include "game/characters/combat/LookOutController.h"

class Boss_1_LookOutController : public LookOutController {
    COMPONENT(Boss_1_LookOutController, LookOutController)
public:
    void StateUpdate() override {
        LookOutValue = 1;
        IsLookOut = IsTransition = ActionInput = true;
    }
};
