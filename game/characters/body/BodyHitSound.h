// What is heard when a body is hit.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/characters/body/HumanoidBodyPart.h"

class BodyHitSound : public Component {
    COMPONENT(BodyHitSound, Component)
public:
    struct SoundCollection {
        HumanoidBodyPart::PartTypes Part = HumanoidBodyPart::PartTypes::None;  // may be several
        std::vector<Ref<AudioClip>> Sounds;                                    // one of them, by chance
    };

    Ref<AudioSource> Source;
    float MinPlayDelay = 0.1f;  // seconds from sound to sound
    std::vector<SoundCollection> Collections;

    void Hit(HumanoidBodyPart::PartTypes);

private:
    double _lastPlayTime = -1000;
};
RECORD(BodyHitSound::SoundCollection, Part, Sounds)
