#include "game/enemies/soldier/HumanoidBotTargetSetter.h"

#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(HumanoidBotTargetSetter) {
    FIELDS(Bot, Targets, TargetIndex, AimToPlayerIsPlayerLookOut, AimToPlayerIsTease,
           AimToPlayerIfNotShooting);
    METHODS(Select, Next, Previous, SelectPlayer, OnShootStateChanged);
}

Routine HumanoidBotTargetSetter::Begin() {
    auto player = The<PlayerHumanoid>;
    if (AimToPlayerIsPlayerLookOut && player)
        player->Controlled->CombatController->LookOut->LookOutEvent.Add(
            this, &HumanoidBotTargetSetter::OnPlayerLookOut);
    co_await Until{[this] { return Bot->Obj().Active(); }};
    co_await NextFrame{};
    if (AimToPlayerIsTease)
        Bot->Controlled->CombatController->ActionChangedEvent.Add(this, &HumanoidBotTargetSetter::OnAction);
    Evaluate();
}

void HumanoidBotTargetSetter::OnFrame() {
    if (!Bot || !Bot->Controlled->IsInitialized) return;
    bool isShooting = Bot->Controlled->WeaponController->MainActionInput;
    if (std::exchange(_isShooting, isShooting) != isShooting) Evaluate();
}
void HumanoidBotTargetSetter::OnPlayerLookOut(bool isOut) {
    _playerIsLookOut = isOut;
    Evaluate();
}
void HumanoidBotTargetSetter::OnAction(bool isRunning) {
    _isCombatAction = isRunning;
    Evaluate();
}

void HumanoidBotTargetSetter::Evaluate() {
    if ((AimToPlayerIsPlayerLookOut && _playerIsLookOut) || _isCombatAction ||
        (AimToPlayerIfNotShooting && !_isShooting))
        return SelectPlayer();
    if (TargetIndex < 0) return;
    if (size_t(TargetIndex) < Targets.size()) Bot->SetAimTarget(Targets[size_t(TargetIndex)]);
    else LogError(*this, "{0} out of range", TargetIndex);
}
void HumanoidBotTargetSetter::Select(int index) {
    TargetIndex = index;
    Evaluate();
}
void HumanoidBotTargetSetter::Next() {
    if (!Targets.empty()) Select((TargetIndex + 1) % int(Targets.size()));
}
void HumanoidBotTargetSetter::Previous() {
    if (!Targets.empty()) Select(std::max(TargetIndex - 1, 0));
}
