// On phones whose screen has a camera hole: a frame around the hole that fills with the player's health.
#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/pictures/Image.h"

class PlayerHealth;

class DynamicIslandCanvas : public Component {
    COMPONENT(DynamicIslandCanvas, Component)
public:
    Ref<Canvas> GetCanvas;
    Ref<UiRect> FrameView;

    void OnEnabled() override;
};

class DynamicIslandHealth : public Component {
    COMPONENT(DynamicIslandHealth, Component)
public:
    Ref<Image> ProgressView;

    void OnStarted() override;
    void OnFrame() override;

private:
    Ref<PlayerHealth> _playerHealth;
};
