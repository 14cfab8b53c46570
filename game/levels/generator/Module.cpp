/*
 * Runs a module's own state: starting once, completing once, its links to both neighbours and the
 * events that report them. When a module is entered, the previous one first hears that it was
 * left, then the entry itself is reported. The rest reads facts about templates, which are built
 * once and then looked up by prefab.
 */
#include "game/levels/generator/Module.h"

#include "engine/core/text/Text.h"
#include "engine/math/Random.h"

namespace Brimvale::LevelGenerator {

DESCRIBE(Module) {
    FIELDS(Turn, EnterConnector, ExitConnector, AdaptiveExitLink, ExitLink, EnterPoint, EnterEvent, LeftEvent,
           PrevCompleted, NextCompleted, CompletedEvent, ObsoleteEvent, InitedEvent, RegisteredEvent,
           UnRegistredEvent);
    NEEDS(EnterConnector);
    METHODS(CallComplete);
}
DESCRIBE(ModuleVariationSO) {
    FIELDS(Templates);
}
DESCRIBE(ModulesSetSO) {
    FIELDS(Items);
}

void Module::Init() {
    // The flag is set before the work, so a repeated call neither subscribes again nor repeats
    // InitedEvent.
    if (std::exchange(IsInited, true)) return;
    if (EnterPoint) EnterPoint->EnterEvent.Add(this, &Module::OnEnterToModule);
    InitedEvent.Invoke();
}

void Module::CallComplete() {
    if (!std::exchange(IsCompleted, true)) CompletedEvent.Invoke(this);
}

void Module::OnEnterToModule(Ref<SceneObject>) {
    if (PrevModule) PrevModule->OnModuleLeft();
    EnterEvent.Invoke(this);
}

static void RefuseSelf(const Module& module, const Ref<Module>& other) {
    if (other.Get() == &module) throw std::logic_error("Cannot link to itself");
}
// Sets this side only; the caller must link the other module too. Null clears the link.
void Module::LinkPrevModule(Ref<Module> previous) {
    RefuseSelf(*this, previous);
    PrevModule = previous;
}
void Module::LinkNextModule(Ref<Module> next) {
    RefuseSelf(*this, next);
    NextModule = next;
}

// ---- Variations
Ref<Prefab> ModuleVariationSO::GetRandom() const {
    return Templates.empty() ? nullptr : Random::Pick(Templates);
}
ModuleTurns ModuleVariationSO::GetTurn() const {
    return TemplatesExist() && GetFirst() ? ModuleTemplate::Of(*GetFirst()).Turn : ModuleTurns::Straight;
}

// Copies of copies carry the mark more than once: "Yard (Clone)(Clone)" becomes "Yard".
std::string NameWithoutClone(std::string name) {
    constexpr std::string_view kCopy = "(Clone)";
    for (size_t at; (at = name.find(kCopy)) != std::string::npos;) name.erase(at, kCopy.size());
    return std::string(Trim(name));
}

// A template has to be built before its facts are known. That happens only once per template.
const ModuleTemplate& ModuleTemplate::Of(const Prefab& prefab) {
    static PerRun<std::unordered_map<Ref<const Prefab>, ModuleTemplate>> known;
    if (auto found = known->find(&prefab); found != known->end()) return found->second;
    SceneObject& holder = World::CreateAsleep("");
    SceneObject& built = prefab.Instantiate(&holder);
    auto module = built.GetComponent<Module>();
    // The facts are copied out before the holder goes, and the built module with it. A template
    // without a Module counts as straight.
    ModuleTemplate facts{NameWithoutClone(built.Name), module ? module->Turn : ModuleTurns::Straight};
    World::Discard(holder);
    // Later insertions don't move an unordered_map's values, so references handed out earlier stay
    // valid.
    return (*known)[&prefab] = facts;
}

}  // namespace Brimvale::LevelGenerator
