// A mark over a character's head that shows while he reloads.
#pragma once
#include "game/core/components/CanvasGroupFader.h"

class Humanoid;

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
