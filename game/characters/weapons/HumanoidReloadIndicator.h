// Shows a mark over a character while he loads.
#pragma once
#include "game/ui/widgets/CanvasGroupFader.h"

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
