// Whether the player wants to hear some of the game's mixers: music, or all the rest. One lies in each scene,
// so that his choice counts from the start; in the options one has the toggle that changes it.
#pragma once
#include "engine/audio/AudioMixer.h"
#include "engine/ui/controls/Toggle.h"

class MixerChoice : public Component {
    COMPONENT(MixerChoice, Component)
public:
    std::string Key;  // of the player's store
    std::vector<Ref<AudioMixer>> Mixers;
    Ref<eng::Toggle> Toggle;  // none: nothing to press

    void OnCreated() override;

private:
    void Apply(bool isOn);
    void Choose(bool isOn);
};
