#include "game/enemies/voice/HumanoidBotVoice.h"

#include "game/enemies/voice/BotVoiceProfileSO.h"

DESCRIBE(HumanoidBotVoice) {
    FIELDS(VoiceProfile, AudioSource, TalkCooldown);
    NEEDS(AudioSource);
    METHODS(Talk, CancelTalk, Tease);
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
