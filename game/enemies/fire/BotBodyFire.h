// A simple soldier in flames: he runs about, lets go of his weapon and dies. Who was killed by fire burns on
// for a while.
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
    Ref<ParticleSystem> Particles;               // carried by his chest
    std::vector<AnimationData> DeathAnimations;  // one of them; none: he burns and fights on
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
