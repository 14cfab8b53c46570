// The player's choice whether to hear certain mixers: music, or all the rest. Each scene has one of these, so
// that the choice applies from the start; the one in the options has the toggle that changes it.
#pragma once
#include "engine/audio/AudioMixer.h"
#include "engine/ui/controls/Toggle.h"

class MixerChoice : public Component {
    COMPONENT(MixerChoice, Component)
public:
    std::string Key;  // under which the choice is saved
    std::vector<Ref<AudioMixer>> Mixers;
    Ref<eng::Toggle> Toggle;  // null: the choice can't be changed here

    void OnCreated() override;

private:
    void Apply(bool isOn);
    void Choose(bool isOn);
};
