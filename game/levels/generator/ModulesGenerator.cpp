/*
 * Builds and edits a chain of modules from randomly picked templates. TrySelectNextModule filters
 * the variations by the turn limit and the caller's rules, Make instantiates the choice under the
 * controller, and RebuildChain then places the modules from the first one on, entry to exit. While
 * playing, the chain is the controller's registered list, so modules must be registered and
 * unregistered along the way; otherwise the controller's children are the chain. Replacing is
 * refused while playing.
 */
#include "game/levels/generator/ModulesGenerator.h"

#include "engine/math/Random.h"

namespace Brimvale::LevelGenerator {

DESCRIBE(ModulesGenerator) {
    FIELDS(Controller, ModulesSet, _maxTurn);
    METHODS(RemoveLast, Clear, RebuildChain);
}

// A live controller has registered its modules. Before that, its children are the chain.
ModulesController::Chain ModulesGenerator::Chain() const {
    return IsPlaying() ? Controller->Modules() : Controller->InitialModules();
}

// ---- What fits
bool ModulesGenerator::IsTurnAllowed(ModuleTurns turn, int accumulator) const {
    switch (turn) {
        case ModuleTurns::Straight: return true;
        // With a _maxTurn of 1 and a sum of -1, another left is refused, while a right is allowed
        // and brings the sum back to 0.
        case ModuleTurns::Left: return accumulator > -_maxTurn;
        case ModuleTurns::Right: return accumulator < _maxTurn;
    }
    return false;
}
bool ModulesGenerator::IsTurnAllowed(const Ref<Prefab>& prefab, int accumulator) const {
    return IsTurnAllowed(prefab ? ModuleTemplate::Of(*prefab).Turn : ModuleTurns::Straight, accumulator);
}

// Compares names, so a module renamed after it was made no longer matches its template, and two
// templates with one name count as the same.
bool ModulesGenerator::IsSameModule(const Ref<Prefab>& prefab, const Ref<Module>& module) {
    return prefab && module && ModuleTemplate::Of(*prefab).Name == NameWithoutClone(module->Obj().Name);
}

std::optional<ModulesGenerator::Choice> ModulesGenerator::TrySelectNextModule(
    int accumulator, const std::vector<Rule>& rules) const {
    std::vector<Ref<ModuleVariationSO>> candidates;
    for (const Ref<ModuleVariationSO>& variation : ModulesSet->Items) {
        if (!variation) continue;
        // Only the first template's turn is tested, though GetRandom may return another one. The
        // templates of a variation therefore have to bend the same way.
        if (!variation->TemplatesExist()) LogError("{0} is empty", variation->AssetName());
        else if (IsTurnAllowed(variation->GetFirst(), accumulator)) candidates.push_back(variation);
    }
    // Each rule thins out what the earlier ones left, so a candidate has to pass them all.
    for (const Rule& rule : rules)
        std::erase_if(candidates, [&](const Ref<ModuleVariationSO>& it) { return !rule(it->GetFirst()); });
    if (candidates.empty()) {
        LogError("Candidate not found");
        return {};
    }
    // The variation is picked before the template, so having many templates gives a variation no
    // extra weight.
    const Ref<ModuleVariationSO>& chosen = Random::Pick(candidates);
    return Choice{chosen->GetRandom(), chosen};
}

// ---- Adding modules
Ref<Module> ModulesGenerator::GenerateNext() {
    return Append({}, "");
}
Ref<Module> ModulesGenerator::GenerateNextNoRepeatLast() {
    // Asked here although Append asks again, because the chain is read before Append runs.
    if (!CanGenerate()) return {};
    auto chain = Chain();
    if (chain.empty()) return Append({}, " (NoRepeatLast)");
    return Append({[last = chain.back()](const Ref<Prefab>& prefab) { return !IsSameModule(prefab, last); }},
                  " (NoRepeatLast)");
}
// Once the first template of every fitting variation stands in the chain, no candidate is left:
// errors are logged and the result is null.
Ref<Module> ModulesGenerator::GenerateNextNoRepeat() {
    if (!CanGenerate()) return {};
    return Append({[chain = Chain()](const Ref<Prefab>& prefab) {
                      return std::none_of(chain.begin(), chain.end(), [&](const Ref<Module>& module) {
                          return IsSameModule(prefab, module);
                      });
                  }},
                  " (NoRepeat)");
}

Ref<Module> ModulesGenerator::Append(const std::vector<Rule>& rules, std::string_view hint) {
    if (!CanGenerate()) return {};
    std::optional<Choice> choice = TrySelectNextModule(GetTurnAccumulator(), rules);
    if (!choice) {
        LogError("Next module not found{0}", hint);
        return {};
    }
    Ref<Module> module = Make(*choice);
    // Has to come before RebuildChain, which in play walks the registered modules only and would
    // leave this one unplaced.
    if (IsPlaying()) Controller->Register(module);
    RebuildChain();
    return module;
}
Ref<Module> ModulesGenerator::Make(const Choice& choice) {
    auto module = choice.Template->Instantiate(&Controller->Obj()).GetComponent<Module>();
    // ReplaceVariant later draws from this variation's templates; a module without one can't be
    // varied.
    module->SetSourceVariation(choice.Variation);
    return module;
}

// ---- Replacing modules
bool ModulesGenerator::MayReplace(const Ref<Module>& module) const {
    if (IsPlaying()) {
        LogError("Replace only in edit mode");
        return false;
    }
    // Only direct children of the controller form the chain outside play.
    return module && Controller && module->Obj().Parent() == &Controller->Obj();
}

Ref<Module> ModulesGenerator::Replace(Ref<Module> module, Ref<Prefab> prefab,
                                      Ref<ModuleVariationSO> variation) {
    if (!MayReplace(module) || !prefab) return {};
    Ref<Module> other = Make({prefab, variation});
    // The order of the children is the order of the chain. The new module takes over the old one's
    // place while the old one still has it.
    other->Obj().SetSiblingIndex(module->Obj().SiblingIndex());
    World::Discard(module->Obj());
    RebuildChain();
    return other;
}
Ref<Module> ModulesGenerator::Replace(Ref<Module> module) {
    if (!MayReplace(module) || !CanGenerate()) return {};
    std::vector<Rule> rules{[module](const Ref<Prefab>& prefab) { return !IsSameModule(prefab, module); }};
    // A module with others behind it must keep its turn, or all that follows would be led another
    // way. The last one may bend differently.
    if (Chain().back() != module)
        rules.push_back(
            [module](const Ref<Prefab>& it) { return it && ModuleTemplate::Of(*it).Turn == module->Turn; });
    std::optional<Choice> choice = TrySelectNextModule(GetTurnAccumulator(), rules);
    if (choice) return Replace(module, choice->Template, choice->Variation);
    LogError("No replacement for {0} found", module->Obj().Name);
    return {};
}
Ref<Module> ModulesGenerator::ReplaceVariant(Ref<Module> module) {
    if (!MayReplace(module) || !module->SourceVariation) return {};
    // This is a copy, so erasing from it leaves the asset's templates alone. If the current
    // template was the only one, nothing is replaced.
    std::vector<Ref<Prefab>> candidates = module->SourceVariation->Templates;
    std::erase_if(candidates, [&](const Ref<Prefab>& it) { return !it || IsSameModule(it, module); });
    if (candidates.empty()) return {};
    return Replace(module, Random::Pick(candidates), module->SourceVariation);
}

// ---- Removing modules
void ModulesGenerator::RemoveLast() {
    if (!Controller) return;
    auto chain = Chain();
    if (IsPlaying()) Controller->RemoveLast();
    else if (!chain.empty()) World::Discard(chain.back()->Obj());
    RebuildChain();
}
void ModulesGenerator::Clear() {
    if (!Controller) return;
    // The list is a snapshot of the children, so removing them doesn't disturb the loop. It also
    // holds children that were never registered, which Unregister ignores.
    auto chain = Controller->InitialModules();
    for (auto module = chain.rbegin(); module != chain.rend(); ++module) {
        if (!IsPlaying()) World::Discard((*module)->Obj());
        else {
            Controller->Unregister(*module);
            World::Destroy((*module)->Obj());
        }
    }
}

// ---- Joining modules
static void Require(bool exists, const Module& module, std::string_view part) {
    if (!exists) throw std::runtime_error(Format("Module {0} has no {1}", module.Obj().Name, part));
}

static void ConnectTransform(const ModulesController& controller, const Module* previous, Module& module) {
    // The first module takes the controller's position, but not its rotation.
    if (!previous) return module.Obj().SetPose({controller.Obj().Position(), {}});
    Require(bool(previous->ExitConnector), *previous, "ExitConnector");
    Require(bool(module.EnterConnector), module, "EnterConnector");
    // The entry's pose as seen from the module, wherever the module stands now. If the entry lies
    // 2 m behind the module's origin and the previous exit is at z = 10, unrotated, the module
    // goes to z = 12 and its entry meets the exit.
    Pose entry = module.Obj().Pose().Back() * module.EnterConnector->Pose();
    module.Obj().SetPose(previous->ExitConnector->Pose() * entry.Back());
}

// The part of `way` that is at right angles to `forward`.
static Vec3 Across(Vec3 way, Vec3 forward) {
    // `forward` must have length 1. For a way of (3, 0, 4) and a forward of (0, 0, 1) this gives
    // (3, 0, 0).
    return way - forward * Dot(way, forward);
}

// Slides the link sideways until it ends at the next module's entry.
static void ConnectNavigation(Module& previous, const Module& module) {
    // Both parts are required even if the link is not adaptive and stays where it is.
    Require(bool(previous.ExitLink), previous, "ExitLink");
    Require(bool(module.EnterPoint), module, "EnterPoint");
    if (!previous.AdaptiveExitLink) return;
    SceneObject& link = previous.ExitLink->Obj();
    // Back to the start before measuring, so that repeated rebuilds don't add up their shifts.
    link.SetLocalPosition({});
    link.SetLocalRotation({});
    const SceneObject& enter = *module.EnterConnector;
    // The enter point's offset to the side counts, its depth inside the module doesn't.
    Vec3 entry =
        enter.Position() + Across(module.EnterPoint->Obj().Position() - enter.Position(), enter.Forward());
    const SceneObject& exit = previous.ExitConnector ? *previous.ExitConnector : link;
    Vec3 aside = Across(entry - link.Pose().Point(previous.ExitLink->End), exit.Forward());
    // The shift was measured in world space, but the local position is set in the parent's.
    if (link.Parent()) aside = Rotate(Inverse(link.Parent()->Rotation()), aside);
    // Height is dropped: the link stays level with its parent's origin.
    link.SetLocalPosition({aside.x, 0, aside.z});
}

// Each pose depends on the one before, so the whole chain is placed again after a change. A null
// entry is logged and skipped, and the next module joins the last one that exists.
void ModulesGenerator::RebuildChain() {
    if (!Controller) return;
    Ref<Module> previous;
    auto chain = Chain();
    for (size_t i = 0; i < chain.size(); ++i) {
        if (!chain[i]) {
            LogError("Module in null index of {0}", i);
            continue;
        }
        ConnectTransform(*Controller, previous.Get(), *chain[i]);
        // Comes after ConnectTransform because it measures to the module's entry, which must
        // already be in its final place.
        if (previous) ConnectNavigation(*previous, *chain[i]);
        previous = chain[i];
    }
}

}  // namespace Brimvale::LevelGenerator
