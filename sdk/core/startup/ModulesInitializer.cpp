/*
 * Starts the registered modules one at a time inside a coroutine. AddInitializer fills a map keyed
 * by module type, and InitializeAllModules walks it in key order, waits for each module's routine
 * or its time limit, and raises the progress events. When the walk is over, each registered module
 * gets its PostInitialize. ResolveDependencies has to run before the start, which finds the
 * observer and the runner through the stored locator.
 */
#include "sdk/core/startup/ModulesInitializer.h"

#include "sdk/core/ServiceLocator.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/running/CoroutineRunner.h"
#include "sdk/core/startup/Guarded.h"

namespace VelloranSDK::Module::Core {

void ModulesInitializer::ResolveDependencies(ServiceLocator& locator) {
    _locator = &locator;
}

bool ModulesInitializer::AddInitializer(IModuleInitializer* initializer) {
    if (_isInitialized) {
        Velloran::Logger().LogError("Cannot add module initializer, when modules already initialized.");
        return false;
    }
    if (!initializer) {
        Velloran::Logger().LogError("Initializer cannot be null.");
        return false;
    }
    // emplace keeps the entry that is already there, so the first initializer of a module type
    // wins and a second one is refused. The map holds plain pointers and nothing here deletes
    // them, so an initializer must outlive this object's use of it.
    if (!_initializers.emplace(initializer->Module(), initializer).second) {
        Velloran::Logger().LogError("{0} initializer already added!", NameOf(initializer->Module()));
        return false;
    }
    return true;
}

Routine ModulesInitializer::InitializeAllModules() {
    if (_isInitialized) co_return;
    auto observer = _locator->Resolve<IInitObserver>();
    auto runner = _locator->Resolve<ICoroutineRunner>();
    // With four modules each one adds 0.25. A skipped module adds nothing, so the sum can end at
    // 0.75, and the Raise(1) after the loop closes the gap. An empty map gives 0 and avoids the
    // division by zero.
    float part = _initializers.empty() ? 0 : 1.f / float(_initializers.size()), progress = 0;
    for (auto& [type, initializer] : _initializers) {
        // A module without an entry in _active counts as active; only a stored false skips it. The
        // entry is read when the loop gets there, so a change made during the start still counts
        // for later modules.
        auto active = _active.find(type);
        if (initializer->IsInitialized() || (active != _active.end() && !active->second)) continue;
        float start = observer ? observer->CurrentTime() : 0;
        Velloran::Logger().LogInfo("{0} Module Initialization", NameOf(type));

        // The start goes on without a module that hangs. A module that waits for a person sets no limit.
        double limit = initializer->TimeLimit(), end = limit > 0 ? Time::Real + limit : HUGE_VAL;
        // A module that runs past its limit isn't stopped here. It still adds its part of the
        // progress and raises OnModuleInitialized, so that event doesn't prove a success;
        // IsModuleInitialized asks the module itself.
        RoutineHandle running = runner->Run(initializer->Initialize());
        while (running && Time::Real < end) co_await NextFrame{};
        if (running)
            Velloran::Logger().LogError("{0} Module does not answer; the start goes on", NameOf(type));

        if (observer) observer->SetModuleInitTime(type, start);
        progress += part;
        ModuleInitializationProgress.Raise(progress);
        OnModuleInitialized.Raise(type);
    }
    ModuleInitializationProgress.Raise(1);
    // This second pass starts after the last module has had its turn, and it includes the modules
    // that were skipped above.
    for (auto& [type, initializer] : _initializers)
        Guarded(NameOf(type), [module = initializer] { module->PostInitialize(); });
    _isInitialized = true;
}

bool ModulesInitializer::IsModuleInitialized(ModuleType module) const {
    auto found = _initializers.find(module);
    return found != _initializers.end() && found->second->IsInitialized();
}
bool ModulesInitializer::TrySetModuleActive(ModuleType module, bool active) {
    if (IsModuleInitialized(module)) return false;
    _active[module] = active;
    return true;
}

}  // namespace VelloranSDK::Module::Core
