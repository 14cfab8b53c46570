// The sources of sounds that come from nowhere: the interface's, and the game's own messages.
#pragma once
#include "engine/audio/AudioSource.h"

class GlobalAudio : public Component {
    COMPONENT(GlobalAudio, Component)
public:
    static inline Ref<GlobalAudio> Instance;  // the first one; none where a scene has no sounds of this kind
    Ref<AudioSource> System, UI;
    Ref<AudioClip> DefaultClickSound;

    // Nothing without an instance.
    static void PlayDefaultClick();
    static void PlayUI(const Ref<AudioClip>&);
    static void PlaySystem(const Ref<AudioClip>&);

    void OnCreated() override {
        if (!Instance) Instance = this;
    }
};
