#include "game/enemies/voice/HumanoidBotVoice.h"

#include "engine/math/Random.h"

DESCRIBE(BotVoiceProfileSO) {
    FIELDS(Name, CombatStart, Combat, Reload, Tease, Death, Hit, Grenade);
}
DESCRIBE(HumanoidBotVoice) {
    FIELDS(VoiceProfile, AudioSource, TalkCooldown);
    METHODS(Talk, CancelTalk, Tease);
}

Ref<AudioClip> BotVoiceProfileSO::GetNextSound(const Clips& sounds, Clips& playlist) {
    if (sounds.empty()) return {};
    if (playlist.empty()) playlist = sounds;
    auto drawn = playlist.begin() + Random::Range(0, int(playlist.size()));
    Ref<AudioClip> clip = *drawn;
    playlist.erase(drawn);
    return clip;
}

void HumanoidBotVoice::Talk(Ref<AudioClip> clip) {
    _lastTalkTime = Time::Now;
    AudioSource->PlayOneShot(clip);
}
void HumanoidBotVoice::CancelTalk() {
    AudioSource->Stop();
}
void HumanoidBotVoice::Tease() {
    if (!VoiceProfile || VoiceProfile->Tease.empty()) return;
    CancelTalk();
    Talk(VoiceProfile->GetTease());
}
