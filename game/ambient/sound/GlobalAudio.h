// The audio sources for sounds without a place in the scene: the interface's and the game's own messages.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/core/Services.h"

class GlobalAudio : public Component {
    COMPONENT(GlobalAudio, Component)
public:
    Ref<AudioSource> System, UI;
    Ref<AudioClip> DefaultClickSound;

    // These do nothing if there is no instance.
    static void PlayDefaultClick();
    static void PlayUI(const Ref<AudioClip>&);
    static void PlaySystem(const Ref<AudioClip>&);

    void OnCreated() override {
        if (!The<GlobalAudio>) The<GlobalAudio> = this;
    }
};
