// How scenes control a soldier: what he starts with, what he does and whom he aims at.
#pragma once
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/enemies/soldier/modules/HumanoidBotModules.h"
#include "game/weapons/Weapon.h"

class HBotHandler : public Component, public IAlive, public ICondition {
    COMPONENT(HBotHandler, Component)
public:
    enum class FactionOverrideTypes { Data, Preset };

    Ref<HumanoidBot> Target;
    Ref<WayPoint> StartWayPoint;
    HumanoidBot::StartModes StartMode = HumanoidBot::StartModes::External;  // Auto: the bot starts by itself
    HumanoidBot::InitStateTypes StartInitState = HumanoidBot::InitStateTypes::Init;
    HumanoidBotStartModule::Context InitContext;       // for Init
    HumanoidBotCutIdleModule::Context InitCutContext;  // for InitCut
    Ref<Weapon> FirstWeapon;
    bool FactionOverride = false;
    FactionOverrideTypes FactionOverrideType = FactionOverrideTypes::Data;
    FactionData Faction;
    Ref<FactionDataSO> FactionPreset;
    Hook<> PreparedEvent, StartedEvent;

    void Configurate();
    void SetTarget(Ref<HumanoidBot> bot, bool configurate);
    void SetInitialHealth(float value) { Target->HealthController->SetInitialHealth(value); }
    void PlaceBotHere() { Target->Obj().SetPose(Obj().Pose()); }

    void GoToRun(Ref<WayPoint> point) { Target->GoTo(point); }
    void GoToWalk(Ref<WayPoint> point) { Target->GoToWalk(point); }
    void GoToTeleport(Ref<WayPoint> point) { Target->GoToTeleport(point); }
    void ToWait() { Target->ToWait(); }
    void ToEntry() { Target->ToEntry(); }
    void Reload() { Target->Reload(); }
    void Tease() { Target->Tease(); }
    void Burn();
    void BurnStop();
    void Kill() { Target->Kill(); }
    void SetAimTarget(Ref<AttackTarget> target) { Target->SetAimTarget(target); }
    void SetAimTargetAuto() { Target->SetAimTargetAuto(); }
    void SetAimToPlayer() { Target->SetAimPlayer(); }

    bool IsAlive() const override { return Target->HealthController->IsAlive(); }
    float GetHealth() const override { return Target->HealthController->GetHealth(); }
    float GetMaxHealth() const override { return Target->HealthController->GetMaxHealth(); }

    bool IsComplete() const override { return Target->IsComplete(); }
    SceneObject* GetConditionObject() const override { return Target->GetConditionObject(); }

    void OnCreated() override { Listen(); }
    void OnStarted() override { Configurate(); }

private:
    void Listen();
    void OnHealthChanged(float health) { IHealthChangedEvent.Invoke(health); }
    void OnCondition(Ref<ICondition> condition) { ConditionEvent.Raise(condition); }

    Ref<HumanoidBot> _heard;
};
ENUM(HBotHandler::FactionOverrideTypes, Data, Preset)
