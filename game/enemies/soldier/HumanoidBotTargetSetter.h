// Aims a bot at the level's targets while it fires, else at the player.
#pragma once
#include "game/enemies/soldier/HumanoidBot.h"

class HumanoidBotTargetSetter : public Component {
    COMPONENT(HumanoidBotTargetSetter, Component)
public:
    Ref<HumanoidBot> Bot;
    std::vector<Ref<AttackTarget>> Targets;
    int TargetIndex = -1;
    // It aims at the player while the player looks out, while it reloads or taunts, or while it doesn't fire.
    bool AimToPlayerIsPlayerLookOut = true, AimToPlayerIsTease = true, AimToPlayerIfNotShooting = true;

    void Select(int index);
    void Next();
    void Previous();
    void SelectPlayer() { Bot->SetAimPlayer(); }
    void OnShootStateChanged(bool) { Evaluate(); }

    void OnStarted() override { StartRoutine(Begin()); }
    void OnFrame() override;

private:
    Routine Begin();
    void Evaluate();
    void OnPlayerLookOut(bool isOut);
    void OnAction(bool isRunning);

    bool _playerIsLookOut = false, _isCombatAction = false, _isShooting = false;
};
