#include "game/enemies/soldier/HBotHandler.h"

#include "game/enemies/soldier/HumanoidBotLoadout.h"

DESCRIBE(HBotHandler) {
    FIELDS(Target, StartWayPoint, StartMode, StartInitState, InitContext, InitCutContext, FirstWeapon,
           FactionOverride, FactionOverrideType, Faction, FactionPreset, PreparedEvent, StartedEvent,
           IHealthChangedEvent);
    METHODS(Configurate, SetTarget, SetInitialHealth, PlaceBotHere, GoToRun, GoToWalk, GoToTeleport, ToWait,
            ToEntry, Reload, Tease, Burn, BurnStop, Kill, SetAimTarget, SetAimTargetAuto, SetAimToPlayer);
}

void HBotHandler::Configurate() {
    if (!Target) return LogError(*this, "Target is null");
    if (!Target->Obj().Active())
        return LogError(*this, "Target bot is inactive and cannot be configured yet");
    if (StartMode == HumanoidBot::StartModes::Auto) return;

    Target->StartMode = StartMode;
    Target->StartInitState = StartInitState;
    if (StartWayPoint) Target->StartWaypoint = StartWayPoint;
    if (FirstWeapon) Target->Loadout->SetFirstWeapon(FirstWeapon);
    if (StartInitState == HumanoidBot::InitStateTypes::Init) {
        if (auto* start = Cast<HumanoidBotStartModule>(Target->InitState.Get()))
            start->OverrideStartContext(InitContext);
    } else if (auto* idle = Cast<HumanoidBotCutIdleModule>(Target->InitCutState.Get())) {
        idle->OverrideStartContext(InitCutContext);
    }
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

// Listeners of the handler get the events of its current bot.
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
