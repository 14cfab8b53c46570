// What soldiers shout.
#pragma once
#include "engine/audio/AudioSource.h"

class BotVoiceProfileSO;

class HumanoidBotVoice : public Component {
    COMPONENT(HumanoidBotVoice, Component)
public:
    Ref<BotVoiceProfileSO> VoiceProfile;
    Ref<eng::AudioSource> AudioSource;
    float TalkCooldown = 3;  // seconds

    bool CanTalk() const { return _lastTalkTime + TalkCooldown < Time::Now; }
    void Talk(Ref<AudioClip> clip);
    void CancelTalk();
    void Tease();

private:
    double _lastTalkTime = 0;
};
