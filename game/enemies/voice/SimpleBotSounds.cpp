#include "game/enemies/voice/SimpleBotSounds.h"

#include "engine/math/Random.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/enemies/simple/calm/BotStartIdle.h"

DESCRIBE(SimpleBotSounds) {
    FIELDS(TargetBot, AudioSource, VoiceProfiles, TalkCooldown, StartCombatProbability, CombatProbability,
           ReloadProbability, DeathProbability, CombatDelayMin, CombatDelayMax);
    NEEDS(TargetBot, AudioSource);
    METHODS(CancelTalk);
}

// Even a probability of 0 comes true once in a hundred times.
static bool Draw(float probability) {
    return probability >= float(Random::Range(0, 100));
}

void SimpleBotSounds::OnCreated() {
    if (!VoiceProfiles.empty()) SelectedProfileIndex = Random::Range(0, int(VoiceProfiles.size()));
}

void SimpleBotSounds::OnStarted() {
    Humanoid& body = *TargetBot->Controlled;
    if (auto idle = body.Obj().GetComponent<BotStartIdle>())
        idle->EndEvent.Add(this, &SimpleBotSounds::OnCombatStart);
    body.WeaponController->StartReloadEvent.Add(this, &SimpleBotSounds::OnReload);
    TargetBot->DeadEvent.Add(this, &SimpleBotSounds::OnDeath);
    TargetBot->TeaseEvent.Add(this, &SimpleBotSounds::OnTease);
    auto profile = GetSelectedProfile();
    if (profile && !profile->Combat.empty()) StartRoutine(_chatter, Chatter());
}

Ref<BotVoiceProfileSO> SimpleBotSounds::GetSelectedProfile() const {
    if (SelectedProfileIndex >= 0 && size_t(SelectedProfileIndex) < VoiceProfiles.size())
        return VoiceProfiles[size_t(SelectedProfileIndex)];
    LogError(*this, "Voice Profile Index = {0} Not Exist", SelectedProfileIndex);
    return {};
}

void SimpleBotSounds::Talk(Ref<AudioClip> clip) {
    LastTimeTalked = Time::Now;
    AudioSource->PlayOneShot(clip);
}

void SimpleBotSounds::OnCombatStart() {
    auto profile = GetSelectedProfile();
    bool isAwake = TargetBot->IsAlive();  // false if the shot that woke him has killed him
    if (isAwake && profile && !profile->CombatStart.empty() && Draw(StartCombatProbability))
        Talk(profile->GetCombatStart());
}
void SimpleBotSounds::OnReload() {
    auto profile = GetSelectedProfile();
    if (!CanTalk() || !profile || profile->Reload.empty() || AudioSource->IsPlaying()) return;
    if (Draw(ReloadProbability)) Talk(profile->GetReload());
}
void SimpleBotSounds::OnTease() {
    auto profile = GetSelectedProfile();
    if (!profile || profile->Tease.empty()) return;
    CancelTalk();
    Talk(profile->GetTease());
}
void SimpleBotSounds::OnDeath(DamageData) {
    StopRoutine(_chatter);
    CancelTalk();
    auto profile = GetSelectedProfile();
    if (profile && !profile->Death.empty() && Draw(DeathProbability))
        AudioSource->PlayOneShot(profile->GetDeath());
}

Routine SimpleBotSounds::Chatter() {
    while (TargetBot->IsAlive()) {
        if (TargetBot->BrainIsRun() && TargetBot->Controlled->CombatController->IsCombatReady) {
            co_await Seconds{Random::Range(CombatDelayMin, CombatDelayMax)};
            co_await Until{[this] { return !AudioSource->IsPlaying(); }};
            if (CanTalk() && Draw(CombatProbability) && TargetBot->IsAlive())
                Talk(GetSelectedProfile()->GetCombat());
        }
        co_await NextFrame{};
    }
}
