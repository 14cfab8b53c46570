#include "game/autoplayer/AutoLevelFlow.h"

#include "game/characters/Humanoid.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/player/PlayerHumanoid.h"

using Touch = AutoPlayerInput;

DESCRIBE(AutoPlayerConfigSO) {
    FIELDS(LevelTimeScale, OverHealth, SuperWeapon, SkipAds, SkipReward);
}

Routine AutoLevelFlowBase::Run(AutoLevelContext context) {
    _context = context;
    co_await Execute();
}

Routine AutoLevelFlowBase::WaitTarget(std::string id) {
    while (!Touch::Exists(id)) co_await NextFrame{};
}
Routine AutoLevelFlowBase::WaitTargetRemove(std::string id) {
    while (Touch::Exists(id)) co_await NextFrame{};
}

void AutoLevelFlowBase::SetInputAim(bool pressed) {
    if (_inputAimPressed == pressed) return;
    if (pressed ? Touch::Press("input_aim") : Touch::Release("input_aim")) _inputAimPressed = pressed;
}

Routine AutoLevelFlowBase::CombatFlowIE() {
    if (!_context.Player || !Touch::Exists("input_aim")) co_return;
    const Humanoid& player = *_context.Player->Controlled;
    const WeaponContext& held = player.WeaponController->Context;
    if (!player.CombatController->IsCombatReady || player.Motion->InProcess()) {
        SetInputAim(false);
    } else if (!held.IsThrowType() && !held.IsActionsControlWithWeapon()) {
        SetInputAim(!player.WeaponController->IsReloading);
    } else if (!held.IsWeaponAction()) {
        SetInputAim(true);
    } else {  // it leaves the hand once it is ready
        co_await NextFrame{};
        while (held.Exists() && !held.IsActionPrepared()) co_await NextFrame{};
        SetInputAim(false);
    }
}

Routine AutoLevelFlowBase::GameRewardFlow() {
    if (!Touch::Exists("game_reward")) co_return;
    SetInputAim(false);
    std::string answer = _context.Config->SkipReward ? "game_reward_cancel" : "game_reward_take";
    co_await WaitTarget(answer);
    Touch::Tap(answer);
    if (!_context.Config->SkipReward) SetInputAim(true);
    co_await WaitTargetRemove("game_reward");
}

Routine AutoLevelFlowBase::EndFlowIE() {
    co_await WaitTarget("win_screen_claim");
    Touch::Tap("win_screen_claim");
    co_await WaitTargetRemove("level");
}

// ---- The levels
Routine AutoLevelFlow_Classic::Execute() {
    Time::Scale = _context.Config->LevelTimeScale;
    if (_context.Config->OverHealth) ConsoleCommands::Overheal();
    if (_context.Config->SuperWeapon && _context.Player &&
        _context.Player->Controlled->EquipController->SelectedWeapon())
        ConsoleCommands::SuperWeapon();
    while (!Touch::Exists("win_screen")) {
        co_await GameRewardFlow();
        co_await CombatFlowIE();
        co_await NextFrame{};
    }
    SetInputAim(false);
    co_await EndFlowIE();
}

Routine AutoLevelFlow_4_Desert::Execute() {
    ConsoleCommands::Overheal();
    co_await WaitTarget("select_shotgun");
    Touch::Tap("select_shotgun");
    co_await NextFrame{};
    while (!Touch::Exists("win_screen")) {
        co_await GameRewardFlow();
        co_await CombatFlowIE();
        co_await NextFrame{};
    }
    co_await EndFlowIE();
}

Routine AutoLevelFlow_1_Tutorial::Execute() {
    while (!Touch::Exists("win_screen")) {
        if (Touch::Exists("select_grenade")) {
            SetInputAim(false);
            co_await NextFrame{};
            const Humanoid& player = *_context.Player->Controlled;
            Ref<Weapon> before = player.WeaponController->Context.Weapon;
            Touch::Tap("select_grenade");
            while (player.WeaponController->Context.Weapon == before) co_await NextFrame{};
            while (player.EquipController->SwapAction) co_await NextFrame{};
            co_await WaitTargetRemove("select_grenade");
        } else co_await CombatFlowIE();
        co_await NextFrame{};
    }
    co_await EndFlowIE();
}
