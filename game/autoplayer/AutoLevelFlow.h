// How the automated player plays a level to its end. Each visit to a level has its own flow.
#pragma once

class AutoPlayerConfigSO;
class Humanoid;
class HumanoidWeaponsController;
class PlayerHumanoid;

struct AutoLevelContext {
    Ref<PlayerHumanoid> Player;
    Ref<AutoPlayerConfigSO> Config;
};

class IAutoLevelFlow : public Object {
public:
    virtual Routine Run(AutoLevelContext context) = 0;
};

class AutoLevelFlowBase : public IAutoLevelFlow {
public:
    Routine Run(AutoLevelContext context) override;

    static Routine WaitTarget(std::string id);
    static Routine WaitTargetRemove(std::string id);

protected:
    virtual Routine Execute() = 0;
    void SetInputAim(bool pressed);
    Routine CombatFlowIE();  // keeps the fire control pressed while the soldier can fight
    Routine ScopeFlowIE();
    Routine GameRewardFlow();  // answers what the level offers on the way
    Routine FightFlowIE();     // all of these, until the level is won
    Routine EndFlowIE();       // claims the reward and leaves

    AutoLevelContext _context;

private:
    void HoldGun(const Humanoid& player);
    Routine ThrowFlowIE(Ref<HumanoidWeaponsController> hands);

    bool _inputAimPressed = false;
    double _lastHeld = 0;  // when the fire control last counted as held
};

class AutoLevelFlow_Classic : public AutoLevelFlowBase {
protected:
    Routine Execute() override;
};
// Takes the grenade when the level asks for it, as long as there is one.
class AutoLevelFlow_1_Tutorial : public AutoLevelFlowBase {
protected:
    Routine Execute() override;

private:
    Routine TakeGrenade();
    bool _hasGrenades = true;
};
// Takes the shotgun that lies ready. The player can't die here, whatever the configuration says.
class AutoLevelFlow_4_Desert : public AutoLevelFlowBase {
protected:
    Routine Execute() override;
};
