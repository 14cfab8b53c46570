// What is shown over a character's head.
#pragma once
#include "game/core/components/CanvasGroupFader.h"
#include "game/core/components/movers/FollowTarget.h"

class Humanoid;

// Keeps a canvas at his head.
class HumanoidBodyCanvas : public Component {
    COMPONENT(HumanoidBodyCanvas, Component)
public:
    Ref<Humanoid> Owner;
    Ref<FollowTarget> Follower;

    void OnStarted() override;
};

// A mark that shows while he loads.
class HumanoidReloadIndicator : public Component {
    COMPONENT(HumanoidReloadIndicator, Component)
public:
    Ref<::Humanoid> Humanoid;
    Ref<CanvasGroupFader> View;

    void OnStarted() override;

private:
    void Show();
    void Hide();
    void OnHealthChanged(float);
};
