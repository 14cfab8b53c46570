/*
 * Keeps the modules in order and passes their events along the chain. OnCreated registers the
 * children; OnStarted then announces readiness and starts the first module by reporting a null
 * predecessor as complete. From there the modules' own events drive it: an entry makes the module
 * two places back obsolete, and a completion is told to both neighbours. Register and Unregister
 * keep the list, the links, the subscriptions and the turn sum in step.
 */
#include "game/levels/generator/ModulesController.h"

namespace Brimvale::LevelGenerator {

DESCRIBE(ModulesController) {
    FIELDS(LastPlayableModuleIndex, ReadyEvent, AllModulesCompletedEvent, ModuleCompleted,
           ModuleBecameObsolete);
    METHODS(RemoveFirst, RemoveLast, SetLastPlayableModuleIndex, OnAllModulesComplete);
}

int TurnValue(ModuleTurns turn) {
    return turn == ModuleTurns::Right ? 1 : turn == ModuleTurns::Left ? -1 : 0;
}

void ModulesController::OnCreated() {
    _modules.clear();
    for (const Ref<Module>& module : InitialModules()) Register(module);
}
void ModulesController::OnStarted() {
    IsReady = true;
    ReadyEvent.Invoke();
    if (FirstModule()) FirstModule()->OnPrevComplete({});
}

// ---- The chain
void ModulesController::Register(Ref<Module> module) {
    // A second registration would subscribe twice and count the turn twice.
    if (!module || IndexOf(module) >= 0) return;
    // Must be read before the module is added, or the module would be its own predecessor and
    // LinkPrevModule would throw.
    Ref<Module> last = LastModule();
    module->Init();
    _modules.push_back(module);
    module->LinkPrevModule(last);
    if (last) last->LinkNextModule(module);
    module->CompletedEvent.Add(this, &ModulesController::OnModuleCompleted);
    module->EnterEvent.Add(this, &ModulesController::OnModuleEnter);
    module->OnRegistered();
    TurnAccumulator += TurnValue(module->Turn);
}

void ModulesController::Unregister(Ref<Module> module) {
    int index = IndexOf(module);
    if (index < 0) return;
    // With 4 as the last playable index, removing module 1 makes it 3. A value of -1 stays, since
    // no index is below it.
    if (index < LastPlayableModuleIndex) --LastPlayableModuleIndex;  // keeps the same module as the last one
    _modules.erase(_modules.begin() + index);
    module->CompletedEvent.Remove(this, &ModulesController::OnModuleCompleted);
    module->EnterEvent.Remove(this, &ModulesController::OnModuleEnter);
    module->OnUnRegistered();
    // The neighbours are joined to each other first, because both links are read from this module
    // before it is cleared.
    if (module->PrevModule) module->PrevModule->LinkNextModule(module->NextModule);
    if (module->NextModule) module->NextModule->LinkPrevModule(module->PrevModule);
    module->LinkPrevModule({});
    module->LinkNextModule({});
    TurnAccumulator -= TurnValue(module->Turn);
}

void ModulesController::Remove(Ref<Module> module) {
    if (!module) return;
    Unregister(module);
    World::Destroy(module->Obj());
}
void ModulesController::RemoveFirst() {
    Remove(FirstModule());
}
void ModulesController::RemoveLast() {
    Remove(LastModule());
}

int ModulesController::IndexOf(const Ref<Module>& module) const {
    auto found = std::find(_modules.begin(), _modules.end(), module);
    return found == _modules.end() ? -1 : int(found - _modules.begin());
}
ModulesController::Chain ModulesController::InitialModules() const {
    Chain modules;
    for (SceneObject* child : Obj().Children())
        if (auto module = child->GetComponent<Module>()) modules.push_back(module);
    return modules;
}
int ModulesController::CalculateTurnAccumulator() const {
    int sum = 0;
    for (const Ref<Module>& module : InitialModules()) sum += TurnValue(module->Turn);
    return sum;
}

// Writes `next` only on success. An unregistered module, or one at or past the last playable
// index, gives false.
bool ModulesController::TryGetNextModule(const Ref<Module>& current, Ref<Module>& next) const {
    int index = IndexOf(current);
    if (index < 0 || index + 1 > GetLastPlayableIndex()) return false;
    next = _modules[size_t(index) + 1];
    return true;
}

// ---- The last playable module
int ModulesController::GetLastPlayableIndex() const {
    // With five modules, a setting of 7 or -1 gives 4, and a setting of 2 gives 2. An empty chain
    // gives -1.
    int last = int(_modules.size()) - 1;
    return LastPlayableModuleIndex >= 0 ? std::min(LastPlayableModuleIndex, last) : last;
}
Ref<Module> ModulesController::GetLastPlayableModule() const {
    int index = GetLastPlayableIndex();
    return index < 0 ? nullptr : _modules[size_t(index)];
}
bool ModulesController::IsLastPlayableModule(const Ref<Module>& module) const {
    return module && module == GetLastPlayableModule();
}

// ---- On the way
void ModulesController::OnModuleEnter(Ref<Module> module) {
    int index = IndexOf(module);
    // Entering module 3 makes module 1 obsolete, while module 2, just left, is spared. Entering
    // scenery behind the last playable module does nothing.
    if (index < 2 || index > GetLastPlayableIndex()) return;
    Ref<Module> obsolete = _modules[size_t(index) - 2];
    obsolete->OnObsolete();
    ModuleBecameObsolete.Invoke(obsolete);
}

void ModulesController::OnModuleCompleted(Ref<Module> module) {
    // Decided before the events go out, so a listener that changes the chain can't change the
    // answer.
    bool isLast = IsLastPlayableModule(module);
    ModuleCompleted.Invoke(module);
    if (module->NextModule) module->NextModule->OnPrevComplete(module);
    if (module->PrevModule) module->PrevModule->OnNextComplete(module);
    if (isLast) OnAllModulesComplete();
}
void ModulesController::OnAllModulesComplete() {
    if (!std::exchange(IsAllCompleted, true)) AllModulesCompletedEvent.Invoke();
}

}  // namespace Brimvale::LevelGenerator
