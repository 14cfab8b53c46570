/*
 * Turns a bot's death into a weapon pick-up for the player. OnStarted subscribes to the death
 * event, which leads through Drop to DropIE; that shows the body, lets the weapon fly to its place
 * and then plays GetWeaponCutscene.
 */
#include "game/levels/moments/actions/Cutscene_BotDropWeaponAfterDeath.h"

#include "game/core/Services.h"
#include "game/enemies/soldier/HumanoidBotLoadout.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/moments/actions/CutPoint_PickUpWeaponFromFloor.h"
#include "game/player/IPlayerScreen.h"
#include "game/player/camera/main/MainCameraSM.h"

DESCRIBE(Cutscene_BotDropWeaponAfterDeath) {
    FIELDS(Bot, GetWeaponCutscene, DeathCamera, ToDeathCameraTime, WeaponDropDelay,
           WeaponStartTransitionDelay, WeaponTransitionTime, DelayToGetWeapon, StartEvent, EndEvent);
    NEEDS(Bot, GetWeaponCutscene, DeathCamera);
    METHODS(Drop);
}

void Cutscene_BotDropWeaponAfterDeath::OnStarted() {
    if (Bot) Bot->HealthController->DeadEvent.Add(this, &Cutscene_BotDropWeaponAfterDeath::OnDead);
}

Routine Cutscene_BotDropWeaponAfterDeath::DropIE() {
    StartEvent.Invoke();
    if (auto screen = The<IPlayerScreen>) screen->HideAll();
    The<MainCameraSM>->SetCamera(DeathCamera, MainCameraSM::CameraGroups::Cinematic, ToDeathCameraTime);
    co_await Seconds{WeaponDropDelay};
    // The two waits add up: 0.7 and 2 seconds by default, so the weapon starts 2.7 seconds after
    // the camera was set.
    co_await Seconds{WeaponStartTransitionDelay};
    GetWeaponCutscene->Obj().SetPose(Bot->Obj().Pose());
    if (Bot->Loadout->FirstWeapon) co_await FlyToPlace(&Bot->Loadout->FirstWeapon->Obj());
    GetWeaponCutscene->ShowWeapon();
    co_await Seconds{DelayToGetWeapon};
    GetWeaponCutscene->Play(The<LevelManager>->GetPlayer());
    EndEvent.Invoke();
}
Routine Cutscene_BotDropWeaponAfterDeath::FlyToPlace(Ref<SceneObject> weapon) {
    // Detached from its parent but left where it is, so the body can't carry it along during the
    // flight.
    weapon->SetParentKeepingWorld(nullptr);
    const Pose start = weapon->Pose(), end = GetWeaponCutscene->TargetWeapon->Obj().Pose();
    for (float way = 0; way < 1;) {
        // With a frame of 0.02 seconds and a flight of 0.1, way grows by about 0.2 a frame.
        // SmoothStep then eases both ends.
        way = MoveToward(way, 1, Progress(Time::Delta, WeaponTransitionTime));
        float part = SmoothStep(way);
        weapon->SetPose(
            {Lerp(start.Position, end.Position, part), Nlerp(start.Rotation, end.Rotation, part)});
        co_await NextFrame{};
    }
    weapon->SetActive(false);
}
