#include "game/ambient/sound/MixerChoice.h"

#include "engine/storage/Preferences.h"

DESCRIBE(MixerChoice) {
    FIELDS(Key, Mixers, Toggle);
}

void MixerChoice::OnCreated() {
    bool isOn = Preferences::GetInt(Key, 1) != 0;
    Apply(isOn);
    if (!Toggle) return;
    Toggle->SetOn(isOn);
    Toggle->Changed.Add(this, &MixerChoice::Choose);
}

void MixerChoice::Apply(bool isOn) {
    for (const Ref<AudioMixer>& mixer : Mixers) mixer->IsSilent = !isOn;
}
void MixerChoice::Choose(bool isOn) {
    Preferences::SetInt(Key, isOn);
    Preferences::Flush();
    Apply(isOn);
}
