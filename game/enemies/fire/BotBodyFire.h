// A simple soldier in flames: he runs about, drops his weapon and dies. A soldier who was killed by fire goes
// on burning for a while.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/render/effects/ParticleSystem.h"
#include "game/core/SoldierMotions.h"
#include "game/weapons/flames/IgnitionHandler.h"

class SimpleBot;

class BotBodyFire : public IgnitionHandler {
    COMPONENT(BotBodyFire, IgnitionHandler)
public:
    struct AnimationData {
        SoldierMotion Name;
    };

    Ref<SimpleBot> Bot;
    Ref<ParticleSystem> Particles;               // attached to his chest
    std::vector<AnimationData> DeathAnimations;  // one is picked; if there are none, he burns and fights on
    int AfterDeathBurnTime = 2;                  // seconds
    Ref<AudioSource> SoundSource;
    Ref<AudioClip> BurnAudio;

    void ForceBurn() { Burn(-1); }

    void OnCreated() override;

private:
    void OnIgnition();
    void OnBurnStop();
    void OnDead(DamageData);
    void OnAnimationEvent(std::string key);
    Routine RunAbout();

    bool _burnBotActionActive = true;
};
RECORD(BotBodyFire::AnimationData, Name)
