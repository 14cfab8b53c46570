// A moment that a call begins, with the player.
#pragma once
#include "game/levels/moments/Moment.h"
#include "game/player/PlayerHumanoid.h"

class Cutscene : public Moment {
    COMPONENT(Cutscene, Moment)
public:
    bool IsPlaying = false;  // from Play to End; some never end and play once

    void Play(Ref<PlayerHumanoid> player);
    void Play();  // with the level's
    void End();

protected:
    virtual void OnPlay() = 0;
    virtual void OnEnd() {}
    void OnBrokenOff() override { End(); }

    Ref<PlayerHumanoid> _player;
};
