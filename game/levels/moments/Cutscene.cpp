/*
 * Starts and ends a scripted scene: Play stores the player and his soldier before OnPlay runs, and
 * End calls OnEnd while _player is still set.
 */
#include "game/levels/moments/Cutscene.h"

#include "game/core/Services.h"
#include "game/levels/manager/LevelManager.h"

DESCRIBE(Cutscene) {
    METHODS((Play), End);
}

void Cutscene::Play(Ref<PlayerHumanoid> player) {
    if (!player) return LogError(*this, "Player is null");
    if (IsPlaying) return;
    _playerControlls = The<IPlayerScreen>;
    _player = player;
    _actor = player->Controlled;
    // Set before OnPlay, so that an OnPlay which calls End at once is still obeyed.
    IsPlaying = true;
    OnPlay();
}
void Cutscene::Play() {
    auto level = The<LevelManager>;
    Play(level ? level->GetPlayer() : nullptr);
}
void Cutscene::End() {
    if (!IsPlaying) return;
    OnEnd();
    _player = nullptr;
    IsPlaying = false;
}
