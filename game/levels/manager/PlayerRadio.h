// The dispatcher's voice: when a level begins or ends, once when the player is badly hurt, and now and then.
#pragma once
#include "game/ambient/sound/MusicPlayer.h"

class PlayerHealth;

class PlayerRadio : public Component {
    COMPONENT(PlayerRadio, Component)
public:
    using Tracks = std::vector<MusicTrack>;
    Ref<AudioSource> Source;
    float StartLevelProbability = 0.5f, StartLevelDelay = 1;  // seconds
    Tracks StartLevelTracks;
    float EndLevelProbability = 0.5f;
    Tracks EndLevelTracks;
    float LowHealthFactor = 0.5f;  // the part of the player's health below which it speaks
    Tracks LowHealthTracks;
    float RadioStartDelay = 40, RadioCooldown = 20;  // seconds
    float RadioProbability = 0.5f;                   // each time
    Tracks RadioTracks;

    static bool ProbabilityPlay(float factor);
    MusicTrack GetNextRadioTrack();  // never the same one twice in a row, if there are several

    void OnStarted() override;
    void OnFrame() override;
    void OnDestroyed() override;

private:
    Routine BeginLevel();
    void OnHealthChanged(float health);
    void OnLevelEnd();
    void PlayAny(const Tracks&);
    void Speak(const MusicTrack& track) { Source->PlayOneShot(track.Clip, track.Volume); }

    bool _isActive = true;  // until the level ends
    bool _lowHealthTrigger = false;
    Ref<PlayerHealth> _playerHealth;
    Tracks _radioTracksBuffer;  // not yet heard in this round
    MusicTrack _lastUsedRadioTrack;
    double _radioCooldownTimer = 0;
};
