// What a soldier shouts, for each occasion.
#pragma once
#include "engine/audio/AudioClip.h"

class BotVoiceProfileSO : public Asset {
    ASSET(BotVoiceProfileSO, Asset)
public:
    using Clips = std::vector<Ref<AudioClip>>;
    std::string Name;
    Clips CombatStart, Combat, Reload, Tease, Death, Hit, Grenade;

    // A different sound each time; null if there are none.
    Ref<AudioClip> GetCombatStart() const { return GetNextSound(CombatStart, *_combatStartPlaylist); }
    Ref<AudioClip> GetCombat() const { return GetNextSound(Combat, *_combatPlaylist); }
    Ref<AudioClip> GetReload() const { return GetNextSound(Reload, *_reloadPlaylist); }
    Ref<AudioClip> GetTease() const { return GetNextSound(Tease, *_teasePlaylist); }
    Ref<AudioClip> GetDeath() const { return GetNextSound(Death, *_deathPlaylist); }
    Ref<AudioClip> GetHit() const { return GetNextSound(Hit, *_hitPlaylist); }
    Ref<AudioClip> GetGrenade() const { return GetNextSound(Grenade, *_grenadePlaylist); }

private:
    static Ref<AudioClip> GetNextSound(const Clips& sounds, Clips& playlist);

    // The sounds not yet played. All voices share them, so that no two soldiers shout the same.
    static inline PerRun<Clips> _combatStartPlaylist, _combatPlaylist, _reloadPlaylist, _teasePlaylist,
        _deathPlaylist, _hitPlaylist, _grenadePlaylist;
};
