#include "game/enemies/SteadyAim.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/Services.h"
#include "game/core/components/movers/FollowTarget.h"
#include "game/enemies/simple/SimpleBot.h"
#include "game/enemies/soldier/modules/HumanoidBotCombatModule.h"
#include "game/player/Exposure.h"
#include "game/player/PlayerHumanoid.h"
#include "game/weapons/guns/BulletGun.h"

DESCRIBE(SteadyAim) {
    FIELDS(Spread, Burst, Rest, IsHeavy);
}

void SteadyAim::OnStarted() {
    _body = Obj().GetComponent<Humanoid>();
    _pointer = _body->Body->IKController->LookAtPoint->GetComponent<FollowTarget>();
    for (const Ref<BulletGun>& gun : Obj().GetComponentsInChildren<BulletGun>())
        Change(*gun, gun->Spread, Spread);
    for (const Ref<HumanoidBotCombatModule>& fight :
         Obj().GetComponentsInChildren<HumanoidBotCombatModule>()) {
        Change(*fight, fight->ShootDuration, Burst);
        Change(*fight, fight->ShelterDuration, Rest);
    }
    if (auto fight = Obj().GetComponent<SimpleBot>()) {
        Change(*fight, fight->ShootDuration, Burst);
        Change(*fight, fight->ShelterDuration, Rest);
    }
}

void SteadyAim::OnFrame() {
    if (!The<PlayerHumanoid> || !The<Exposure>) return;
    if (!_body->IsAlive()) {  // the player may pick up his gun
        Aim(0);
        return SetEnabled(false);
    }
    SceneObject& player = The<PlayerHumanoid>->Controlled->SelfAttackTarget->AimTransform();
    if (_pointer->Target.Get() != &player) return Aim(0);
    const HumanoidCombatController& combat = *_body->CombatController;
    The<Exposure>->BeWatched(combat.LookOut->IsTransition || !_body->Cover()->InCover());
    if (IsHeavy && combat.LookOut->IsLookOut && !combat.IsActionPlaying()) The<Exposure>->ExpectHeavyShot();
    Aim(The<Exposure>->Danger());
}

void SteadyAim::Aim(float part) {
    for (Habit& habit : _habits) {
        if (!habit.Owner) continue;
        if (*habit.Value != habit.Written) habit.Usual = *habit.Value;  // a scene has set a new value
        habit.Written = *habit.Value = habit.Usual * Lerp(1, habit.Times, part);
    }
}
