// What a simple soldier shouts: when he wakes, while he fights, when he loads, taunts and dies. Probabilities
// are percent.
#pragma once
#include "game/enemies/simple/SimpleBot.h"
#include "game/enemies/voice/BotVoiceProfileSO.h"

class SimpleBotSounds : public Component {
    COMPONENT(SimpleBotSounds, Component)
public:
    Ref<SimpleBot> TargetBot;
    Ref<eng::AudioSource> AudioSource;
    int SelectedProfileIndex = 0;  // drawn anew for each soldier
    std::vector<Ref<BotVoiceProfileSO>> VoiceProfiles;
    double LastTimeTalked = -1000;  // game time
    float TalkCooldown = 3;         // seconds
    float StartCombatProbability = 50, CombatProbability = 0, ReloadProbability = 0, DeathProbability = 0;
    float CombatDelayMin = 0, CombatDelayMax = 0;  // seconds between two chances to speak

    Ref<BotVoiceProfileSO> GetSelectedProfile() const;
    bool CanTalk() const { return LastTimeTalked + TalkCooldown < Time::Now; }
    void Talk(Ref<AudioClip> clip);
    void CancelTalk() { AudioSource->Stop(); }

    void OnCreated() override;
    void OnStarted() override;

private:
    void OnCombatStart();
    void OnReload();
    void OnTease();
    void OnDeath(DamageData);
    Routine Chatter();

    RoutineHandle _chatter;
};
