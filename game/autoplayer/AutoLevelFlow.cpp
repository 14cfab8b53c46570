/*
 * Plays a level with coroutines that look at named touch targets and at the player's weapon, and
 * wait a frame at a time. Run stores the context and awaits the Execute of the flow, which repeats
 * steps such as combat until the win screen exists and then claims the reward. The steps share
 * _inputAimPressed, so input_aim is pressed and let go through SetInputAim.
 */
#include "game/autoplayer/AutoLevelFlow.h"

#include "engine/physics/Physics.h"
#include "game/autoplayer/AutoPlayerConfigSO.h"
#include "game/autoplayer/AutoPlayerInput.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/core/Layers.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/player/scope/ScopePointController.h"
#include "game/weapons/targets/AttackTarget.h"

using Touch = AutoPlayerInput;

static constexpr int kEnemies = 1;      // the tag of the Toll's people
static constexpr double kPatience = 1;  // seconds until he presses again

Routine AutoLevelFlowBase::Run(AutoLevelContext context) {
    _context = context;
    co_await Execute();
}

// Exists is also false for a target that can't be touched yet, so this waits until it is usable,
// with no time limit. The id is a copy because the routine may outlive the caller's string.
Routine AutoLevelFlowBase::WaitTarget(std::string id) {
    while (!Touch::Exists(id)) co_await NextFrame{};
}
Routine AutoLevelFlowBase::WaitTargetRemove(std::string id) {
    while (Touch::Exists(id)) co_await NextFrame{};
}

void AutoLevelFlowBase::SetInputAim(bool pressed) {
    if (_inputAimPressed == pressed) return;
    // The flag changes only when the touch reached a target, so a press or release that failed is
    // tried again at the next call.
    if (pressed ? Touch::Press("input_aim") : Touch::Release("input_aim")) _inputAimPressed = pressed;
}

Routine AutoLevelFlowBase::CombatFlowIE() {
    if (!_context.Player || !Touch::Exists("input_aim")) {
        _inputAimPressed = false;  // hidden controls have already let go
        co_return;
    }
    Ref<Humanoid> player = _context.Player->Controlled;
    Ref<HumanoidWeaponsController> hands = player->WeaponController;
    bool isThrown = hands->Context.IsThrowType() || hands->Context.IsActionsControlWithWeapon();
    if (!player->CombatController->IsCombatReady || player->Motion->InProcess()) SetInputAim(false);
    else if (isThrown) co_await ThrowFlowIE(hands);
    else HoldGun(*player);
}

// If LookOut was last true at 10.0, the first call after 11.0 counts as ignored and lets go.
// Restarting the clock there makes the next call press again, with another second to take effect;
// without it, each later call would let go too.
void AutoLevelFlowBase::HoldGun(const Humanoid& player) {
    if (player.Input->LookOut()) _lastHeld = Time::Now;
    bool isIgnored = Time::Now > _lastHeld + kPatience;  // controls that were hidden forget the finger
    if (isIgnored) _lastHeld = Time::Now;
    SetInputAim(!player.WeaponController->IsReloading && !isIgnored);
}

Routine AutoLevelFlowBase::ThrowFlowIE(Ref<HumanoidWeaponsController> hands) {
    // The weapons may be gone after a wait, so this check also guards the use of hands in the loop
    // below.
    auto isThrowing = [hands] { return hands && hands->Context.IsWeaponAction(); };
    if (hands->IsReloading || hands->Context.IsNeedReload()) {
        SetInputAim(false);
    } else if (!isThrowing()) {
        // The release has to come first because SetInputAim(true) does nothing while the flag is
        // set.
        SetInputAim(false);  // a press while weapons changed doesn't count
        SetInputAim(true);
        // The press gets a second to start the action. A later call then finds it under way and
        // takes the last branch; if nothing started, that call presses afresh.
        for (double end = Time::Now + kPatience; !isThrowing() && Time::Now < end;) co_await NextFrame{};
    } else {  // lets go once the grenade is ready
        co_await NextFrame{};
        while (isThrowing() && !hands->Context.IsActionPrepared()) co_await NextFrame{};
        SetInputAim(false);
    }
}

// Turns the rifle to the nearest visible enemy, and fires once it points there.
Routine AutoLevelFlowBase::ScopeFlowIE() {
    if (!Touch::Exists("scope_fire")) co_return;
    SetInputAim(false);
    auto scope = World::Find<ScopePointController>();
    const SceneObject& eye = *scope->ScopeRig->ScopeCamera;
    auto headOf = [](const AttackTarget& target) {
        auto soldier = target.Obj().GetComponent<Humanoid>();
        return soldier ? soldier->Body->Head->Position() + Vec3{0, 0.1f, 0}
                       : target.AimTransform().Position();
    };
    auto isSeen = [&](const AttackTarget& target) {
        Vec3 way = headOf(target) - eye.Position();
        // The ray ends 0.3 short of the aim point, so what stands right at the target doesn't
        // count as cover: at a distance of 20 it tests 19.7.
        return !Physics::Ray(eye.Position(), way, Length(way) - 0.3f,
                             {.Layers = LayerBit(Layers::Default), .Triggers = false});
    };
    auto target = AttackTargets::TryGetNearest(eye.Position(), nullptr, kEnemies, isSeen);
    if (!target) co_return;
    // In the camera's own space the angles are offsets from where it looks now. A head at x 1, y
    // 0, z 10 gives atan2(1, 10), about 0.1 radians to the right, and 0 up.
    Vec3 way = InversePoint(eye.World(), headOf(*target));
    float right = std::atan2(way.x, way.z) / kRadians, up = std::atan2(way.y, way.z) / kRadians;
    scope->InputAim({right, up});
    co_await Seconds{0.25};  // until the rifle has followed
    Touch::Press("scope_fire");
    co_await NextFrame{};
    Touch::Release("scope_fire");
    co_await Seconds{0.5};
}

Routine AutoLevelFlowBase::GameRewardFlow() {
    if (!Touch::Exists("game_reward")) co_return;
    SetInputAim(false);
    std::string answer = _context.Config->SkipReward ? "game_reward_cancel" : "game_reward_take";
    // The offer can be there before its answer can be touched.
    co_await WaitTarget(answer);
    Touch::Tap(answer);
    if (!_context.Config->SkipReward) SetInputAim(true);
    // The offer has to go first, or the next round of the fight would answer it again.
    co_await WaitTargetRemove("game_reward");
}

Routine AutoLevelFlowBase::FightFlowIE() {
    while (!Touch::Exists("win_screen")) {
        co_await GameRewardFlow();
        co_await ScopeFlowIE();
        co_await CombatFlowIE();
        // Each step may return at once when its control isn't there, so this wait is what lets the
        // game go on.
        co_await NextFrame{};
    }
}

Routine AutoLevelFlowBase::EndFlowIE() {
    co_await WaitTarget("win_screen_claim");
    Touch::Tap("win_screen_claim");
    co_await WaitTargetRemove("level");
}

Routine AutoLevelFlow_Classic::Execute() {
    Time::Scale = _context.Config->LevelTimeScale;
    if (_context.Config->OverHealth) ConsoleCommands::Overheal();
    if (_context.Config->SuperWeapon && _context.Player &&
        _context.Player->Controlled->EquipController->SelectedWeapon())
        ConsoleCommands::SuperWeapon();
    co_await FightFlowIE();
    SetInputAim(false);
    co_await EndFlowIE();
}

Routine AutoLevelFlow_4_Desert::Execute() {
    ConsoleCommands::Overheal();
    co_await WaitTarget("select_shotgun");
    Touch::Tap("select_shotgun");
    co_await NextFrame{};
    co_await FightFlowIE();
    co_await EndFlowIE();
}

Routine AutoLevelFlow_1_Tutorial::Execute() {
    while (!Touch::Exists("win_screen")) {
        // Once a tap has failed to bring a grenade, _hasGrenades stays false and the control is
        // ignored, so the fight isn't held up by it again.
        if (_hasGrenades && Touch::Exists("select_grenade")) co_await TakeGrenade();
        else co_await CombatFlowIE();
        co_await NextFrame{};
    }
    co_await EndFlowIE();
}

Routine AutoLevelFlow_1_Tutorial::TakeGrenade() {
    SetInputAim(false);
    co_await NextFrame{};
    Ref<Humanoid> player = _context.Player->Controlled;
    Ref<Weapon> before = player->WeaponController->Context.Weapon;
    Touch::Tap("select_grenade");
    // Success is judged by the weapon in hand, not by the tap: it has two seconds to become a
    // different one.
    double end = Time::Now + 2;
    while (player->WeaponController->Context.Weapon == before && Time::Now < end) co_await NextFrame{};
    _hasGrenades = player->WeaponController->Context.Weapon != before;
    if (!_hasGrenades) co_return;
    while (player->EquipController->SwapAction) co_await NextFrame{};
    co_await WaitTargetRemove("select_grenade");
}
