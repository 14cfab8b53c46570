// A moment with the player that a call to Play begins.
#pragma once
#include "game/levels/moments/Moment.h"
#include "game/player/PlayerHumanoid.h"

class Cutscene : public Moment {
    COMPONENT(Cutscene, Moment)
public:
    bool IsPlaying = false;  // true from Play to End; some never end, so they play only once

    void Play(Ref<PlayerHumanoid> player);
    void Play();  // with the level's player
    void End();

protected:
    virtual void OnPlay() = 0;
    virtual void OnEnd() {}
    void OnBrokenOff() override { End(); }

    Ref<PlayerHumanoid> _player;
};
