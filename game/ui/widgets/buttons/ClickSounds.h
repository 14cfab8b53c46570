// The sounds of buttons.
#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/ui/controls/Button.h"

// On a button: plays its own click, or the default one.
class ButtonClickSound : public Component {
    COMPONENT(ButtonClickSound, Component)
public:
    Ref<AudioClip> CustomClick;
    bool Disabled = false;

    void OnCreated() override { _button = Obj().GetComponent<Button>(); }
    void OnStarted() override;

private:
    void OnClick();

    Ref<Button> _button;
};

// One per scene: plays a sound when a finger goes down while a button is selected.
class GlobalClickUISound : public Component {
    COMPONENT(GlobalClickUISound, Component)
public:
    Ref<AudioClip> ClickClip;

    void OnFrame() override;
};
