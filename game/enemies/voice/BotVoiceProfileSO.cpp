#include "game/enemies/voice/BotVoiceProfileSO.h"

#include "engine/math/Random.h"

DESCRIBE(BotVoiceProfileSO) {
    FIELDS(Name, CombatStart, Combat, Reload, Tease, Death, Hit, Grenade);
}

Ref<AudioClip> BotVoiceProfileSO::GetNextSound(const Clips& sounds, Clips& playlist) {
    if (sounds.empty()) return {};
    if (playlist.empty()) playlist = sounds;
    auto drawn = playlist.begin() + Random::Range(0, int(playlist.size()));
    Ref<AudioClip> clip = *drawn;
    playlist.erase(drawn);
    return clip;
}
