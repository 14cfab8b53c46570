// A red mark and a sound where the player's shot has killed an enemy.
#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/ui/Canvas.h"

class Weapon;
struct DamageData;

class KillMark : public Component {
    COMPONENT(KillMark, Component)
public:
    Ref<CanvasGroup> Mark;
    Ref<AudioClip> Sound;
    float Duration = 0.5f;  // seconds until it has faded

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnDeath(DamageData);
    void OnHit(Ref<Weapon>, std::string owner);
    Routine Strike(Vec3 at);

    uint64_t _deathFrame = 0;
    Vec3 _deathPoint;
    RoutineHandle _striking;
};
