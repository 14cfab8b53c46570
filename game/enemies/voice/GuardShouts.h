// What a guard shouts besides taunts: when he sees the player, is hit, loads, falls, or a can flies his way.
// Only one guard speaks at a time, and rarely.
#pragma once
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/enemies/voice/BotVoiceProfileSO.h"
#include "game/enemies/voice/HumanoidBotVoice.h"

class PlayerHumanoid;

class GuardShouts : public Component {
    COMPONENT(GuardShouts, Component)
public:
    Ref<HumanoidBot> Bot;
    Ref<HumanoidBotVoice> Voice;
    // From 0 to 1.
    float StartChance = 0.6f, HitChance = 0.2f, ReloadChance = 0.35f, DeathChance = 0.35f, CanChance = 0.9f;

    void OnStarted() override;
    void OnDestroyed() override;

private:
    using Line = Ref<AudioClip> (BotVoiceProfileSO::*)() const;
    void Shout(Line, float chance);
    void OnTarget(Ref<AttackTarget>);
    void OnHit(DamageData);
    void OnDeath(DamageData);
    void OnPlayerShoot(Ref<PlayerHumanoid>);

    bool _hasSeenOne = false;
    static inline PerRun<double> _lastShout;
};
