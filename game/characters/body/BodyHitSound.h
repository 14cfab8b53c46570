// Plays the sound of a hit on a body.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/characters/body/HumanoidBodyPart.h"

class BodyHitSound : public Component {
    COMPONENT(BodyHitSound, Component)
public:
    struct SoundCollection {
        HumanoidBodyPart::PartTypes Part = HumanoidBodyPart::PartTypes::None;  // may be several
        std::vector<Ref<AudioClip>> Sounds;                                    // one is picked at random
    };

    Ref<AudioSource> Source;
    float MinPlayDelay = 0.1f;  // seconds between sounds
    std::vector<SoundCollection> Collections;

    void Hit(HumanoidBodyPart::PartTypes);

private:
    double _lastPlayTime = -1000;
};
RECORD(BodyHitSound::SoundCollection, Part, Sounds)
