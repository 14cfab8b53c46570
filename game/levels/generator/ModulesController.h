// A level made of modules, its direct children. It tells which module the player has entered, which ones are
// behind him for good, and when the last one is done.
#pragma once
#include "game/levels/generator/Module.h"

namespace Brimvale::LevelGenerator {

class ModulesController : public Component {
    COMPONENT(ModulesController, Component)
public:
    using Chain = std::vector<Ref<Module>>;

    int LastPlayableModuleIndex = -1;  // later modules are scenery; below 0: the last module
    Hook<> ReadyEvent, AllModulesCompletedEvent;
    Hook<Ref<Module>> ModuleCompleted, ModuleBecameObsolete;

    bool IsReady = false, IsAllCompleted = false;
    int TurnAccumulator = 0;  // of the registered modules: +1 for right, -1 for left

    void Register(Ref<Module>);
    void Unregister(Ref<Module>);
    void RemoveFirst();
    void RemoveLast();

    const Chain& Modules() const { return _modules; }
    const Chain& GetExistsModules() const { return _modules; }
    Ref<Module> FirstModule() const { return _modules.empty() ? nullptr : _modules.front(); }
    Ref<Module> LastModule() const { return _modules.empty() ? nullptr : _modules.back(); }
    Ref<Module> GetFirst() const { return FirstModule(); }
    int IndexOf(const Ref<Module>&) const;  // -1: not registered
    Chain InitialModules() const;           // its children, registered or not
    int CalculateTurnAccumulator() const;   // of the initial modules
    bool TryGetNextModule(const Ref<Module>& current, Ref<Module>& next) const;

    void SetLastPlayableModuleIndex(int index) { LastPlayableModuleIndex = index; }
    int GetLastPlayableIndex() const;
    Ref<Module> GetLastPlayableModule() const;
    bool IsLastPlayableModule(const Ref<Module>& module) const;

    void OnAllModulesComplete();

    void OnCreated() override;
    void OnStarted() override;

private:
    void OnModuleEnter(Ref<Module>);
    void OnModuleCompleted(Ref<Module>);
    void Remove(Ref<Module>);

    Chain _modules;
};

int TurnValue(ModuleTurns);  // right 1, left -1

}  // namespace Brimvale::LevelGenerator
