// Keeps a canvas at a character's head.
#pragma once
#include "game/core/components/movers/FollowTarget.h"

class Humanoid;

class HumanoidBodyCanvas : public Component {
    COMPONENT(HumanoidBodyCanvas, Component)
public:
    Ref<Humanoid> Owner;
    Ref<FollowTarget> Follower;

    void OnStarted() override;
};
