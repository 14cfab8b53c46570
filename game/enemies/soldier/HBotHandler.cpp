#include "game/enemies/soldier/HBotHandler.h"

#include "game/characters/combat/HumanoidCombatController.h"
#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(HBotHandler) {
    FIELDS(Target, StartWayPoint, StartMode, StartInitState, InitContext, InitCutContext, FirstWeapon,
           FactionOverride, FactionOverrideType, Faction, FactionPreset, PreparedEvent, StartedEvent,
           IHealthChangedEvent);
    METHODS(Configurate, SetTarget, SetInitialHealth, PlaceBotHere, GoToRun, GoToWalk, GoToTeleport, ToWait,
            ToEntry, Reload, Tease, Burn, BurnStop, Kill, SetAimTarget, SetAimTargetAuto, SetAimToPlayer);
}
DESCRIBE(HBotPrefabSetSO) {
    FIELDS(Prefabs);
}
DESCRIBE(HBotReplacer) {
    FIELDS(Handler, BotSet);
}
DESCRIBE(HumanoidBotTargetSetter) {
    FIELDS(Bot, Targets, TargetIndex, AimToPlayerIsPlayerLookOut, AimToPlayerIsTease,
           AimToPlayerIfNotShooting);
    METHODS(Select, Next, Previous, SelectPlayer, OnShootStateChanged);
}

// ---- The handler
void HBotHandler::Configurate() {
    if (!Target) return LogError(*this, "Target is null");
    if (!Target->Obj().Active())
        return LogError(*this, "Target bot is inactive and cannot be configured yet");
    if (StartMode == HumanoidBot::StartModes::Auto) return;

    Target->StartMode = StartMode;
    Target->StartInitState = StartInitState;
    if (StartWayPoint) Target->StartWaypoint = StartWayPoint;
    if (FirstWeapon) Target->Loadout->SetFirstWeapon(FirstWeapon);
    Ref<HumanoidBotStateModule> first = Target->GetStartInitState();
    if (auto* start = Cast<HumanoidBotStartModule>(first.Get())) start->OverrideStartContext(InitContext);
    if (auto* idle = Cast<HumanoidBotCutIdleModule>(first.Get())) idle->OverrideStartContext(InitCutContext);
    if (FactionOverride) {
        bool isPreset = FactionOverrideType == FactionOverrideTypes::Preset && FactionPreset;
        Target->SetFaction(isPreset ? FactionPreset->Faction : Faction);
    }
    PreparedEvent.Invoke();
    Target->StartBot();
    StartedEvent.Invoke();
}

void HBotHandler::SetTarget(Ref<HumanoidBot> bot, bool configurate) {
    Target = bot;
    Listen();
    if (configurate) Configurate();
}

// Whoever listens to the handler hears the bot that it has now.
void HBotHandler::Listen() {
    if (_heard) {
        _heard->HealthController->IHealthChangedEvent.Remove(this, &HBotHandler::OnHealthChanged);
        _heard->ConditionEvent.Remove(this, &HBotHandler::OnCondition);
    }
    _heard = Target;
    if (!Target) return;
    Target->HealthController->IHealthChangedEvent.Add(this, &HBotHandler::OnHealthChanged);
    Target->ConditionEvent.Add(this, &HBotHandler::OnCondition);
}

void HBotHandler::Burn() {
    if (Target->HealthController->Ignition) Target->HealthController->Ignition->Burn(-1);
}
void HBotHandler::BurnStop() {
    if (Target->HealthController->Ignition) Target->HealthController->Ignition->BurnStop();
}

// ---- The replacer
Ref<HumanoidBot> HBotReplacer::ReplaceByIndex(int index, bool configurate) {
    if (!BotSet || index < 0 || size_t(index) >= BotSet->Prefabs.size()) return {};
    return Replace(BotSet->Prefabs[size_t(index)], configurate);
}
Ref<HumanoidBot> HBotReplacer::Replace(Ref<Prefab> bot, bool configurate) {
    if (!Handler) {
        LogError(*this, "HBotHandler is null");
        return nullptr;
    }
    if (!bot) {
        LogError(*this, "HumanoidBot prefab is null");
        return nullptr;
    }
    Pose place = Handler->Target ? Handler->Target->Obj().Pose() : Handler->Obj().Pose();
    if (Handler->Target) World::Destroy(Handler->Target->Obj());
    Ref<HumanoidBot> created = bot->Instantiate(place.Position, place.Rotation).GetComponent<HumanoidBot>();
    Handler->SetTarget(created, configurate);
    return created;
}

// ---- The target setter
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
