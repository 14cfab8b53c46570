/*
 * Stages a rocket shot: the bot is stopped and pulled in, the camera goes to LookCameraPoint, and
 * he leans out and fires before the controls return.
 */
#include "game/levels/moments/actions/CutPoint_BotRPG.h"

#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/PlayerCameraController.h"

DESCRIBE(CutPoint_BotRPG) {
    FIELDS(LookCameraPoint);
    NEEDS(LookCameraPoint);
}

Routine CutPoint_BotRPG::PlayIE() {
    HideControlls();
    _bot = _actor->Obj().GetComponent<SimpleBot>();
    _botInput = _actor->Input;
    _bot->Stop();
    _botInput->SetLookOut(false);
    co_await NextFrame{};
    SetCamera(LookCameraPoint, 2);
    // Together with the next wait, he leans out 2.2 seconds after the camera began its 2-second
    // blend.
    co_await Seconds{2};
    co_await Seconds{0.2};
    _botInput->SetLookOut(true);
    co_await Seconds{3};
    if (auto player = The<PlayerHumanoid>) player->PlayerCamera->SetCameraTarget(0);
    co_await Shoot();
    co_await Seconds{1};
    ShowControlls();
    _botInput->SetLookOut(false);
}
Routine CutPoint_BotRPG::Shoot() {
    _botInput->Shooting = true;
    co_await NextFrame{};
    _botInput->Shooting = false;
}
// An enemy who dies with his finger on the trigger still fires.
void CutPoint_BotRPG::OnBrokenOff() {
    // Shoot needs only _botInput, so it can finish after the sequence was stopped.
    if (_actor && !_actor->IsAlive() && _botInput && IsLive()) StartRoutine(Shoot());
}
