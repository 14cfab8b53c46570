// A piece of a level with its own scenery, enemies and covers. Pieces are joined, exit to entry, into a
// chain.
#pragma once
#include "engine/navigation/NavLink.h"
#include "game/characters/cover/WayPoint.h"

namespace Brimvale::LevelGenerator {

class ModuleVariationSO;

enum class ModuleTurns { Straight, Left, Right };
ENUM(ModuleTurns, Straight, Left, Right)

class Module : public Component {
    COMPONENT(Module, Component)
public:
    ModuleTurns Turn = ModuleTurns::Straight;        // which way the path bends in it
    Ref<SceneObject> EnterConnector, ExitConnector;  // where the path comes in and goes out
    bool AdaptiveExitLink = true;                    // the link moves to where the next module is entered
    Ref<NavLink> ExitLink;
    Ref<WayPoint> EnterPoint;
    Hook<Ref<Module>> EnterEvent, LeftEvent, PrevCompleted, NextCompleted, CompletedEvent, ObsoleteEvent;
    Hook<> InitedEvent, RegisteredEvent, UnRegistredEvent;

    bool IsCompleted = false, IsInited = false;
    Ref<Module> PrevModule, NextModule;
    Ref<ModuleVariationSO> SourceVariation;  // what it was made from

    void Init();
    void CallComplete();  // call it when the module's goal is met
    void LinkPrevModule(Ref<Module> previous);
    void LinkNextModule(Ref<Module> next);
    void SetSourceVariation(Ref<ModuleVariationSO> variation) { SourceVariation = variation; }

    void OnEnterToModule(Ref<SceneObject> actor);
    void OnPrevComplete(Ref<Module> previous) { PrevCompleted.Invoke(previous); }
    void OnNextComplete(Ref<Module> next) { NextCompleted.Invoke(next); }
    void OnObsolete() { ObsoleteEvent.Invoke(this); }
    void OnModuleLeft() { LeftEvent.Invoke(this); }
    void OnRegistered() { RegisteredEvent.Invoke(); }
    void OnUnRegistered() { UnRegistredEvent.Invoke(); }
};

// Templates that may stand in for each other.
class ModuleVariationSO : public Asset {
    ASSET(ModuleVariationSO, Asset)
public:
    std::vector<Ref<Prefab>> Templates;

    bool TemplatesExist() const { return !Templates.empty(); }
    Ref<Prefab> GetFirst() const { return Templates.empty() ? nullptr : Templates.front(); }
    Ref<Prefab> GetRandom() const;
    ModuleTurns GetTurn() const;  // of the first template
};

// Facts about the modules that a template makes.
struct ModuleTemplate {
    std::string Name;
    ModuleTurns Turn = ModuleTurns::Straight;

    static const ModuleTemplate& Of(const Prefab&);
};
std::string NameWithoutClone(std::string name);

class ModulesSetSO : public Asset {
    ASSET(ModulesSetSO, Asset)
public:
    std::vector<Ref<ModuleVariationSO>> Items;
};

}  // namespace Brimvale::LevelGenerator
