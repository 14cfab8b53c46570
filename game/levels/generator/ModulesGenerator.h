// Extends the chain of modules, one fitting module at a time. Before the scene is live, the middle of the
// chain can be changed too.
#pragma once
#include <functional>

#include "game/levels/generator/ModulesController.h"

namespace Brimvale::LevelGenerator {

class ModulesGenerator : public Component {
    COMPONENT(ModulesGenerator, Component)
public:
    Ref<ModulesController> Controller;
    Ref<ModulesSetSO> ModulesSet;

    // These return null if no module fits, and log it.
    Ref<Module> GenerateNext();
    Ref<Module> GenerateNextNoRepeatLast();
    Ref<Module> GenerateNextNoRepeat();

    // Only before the scene is live.
    Ref<Module> Replace(Ref<Module> module);
    Ref<Module> Replace(Ref<Module> module, Ref<Prefab> prefab, Ref<ModuleVariationSO> variation);
    Ref<Module> ReplaceVariant(Ref<Module> module);  // by another template of the same variation

    void RemoveLast();
    void Clear();
    void RebuildChain();  // moves each module's entry onto the previous module's exit

    bool CanGenerate() const { return Controller && ModulesSet && !ModulesSet->Items.empty(); }
    bool IsTurnAllowed(ModuleTurns turn, int accumulator) const;
    bool IsTurnAllowed(const Ref<Prefab>& prefab, int accumulator) const;
    static bool IsSameModule(const Ref<Prefab>& prefab, const Ref<Module>& module);
    int GetTurnAccumulator() const { return Controller->CalculateTurnAccumulator(); }

private:
    using Rule = std::function<bool(const Ref<Prefab>&)>;
    struct Choice {
        Ref<Prefab> Template;
        Ref<ModuleVariationSO> Variation;
    };

    bool IsPlaying() const { return Controller && Controller->IsLive(); }
    ModulesController::Chain Chain() const;
    Ref<Module> Append(const std::vector<Rule>& rules, std::string_view hint);
    std::optional<Choice> TrySelectNextModule(int accumulator, const std::vector<Rule>& rules) const;
    Ref<Module> Make(const Choice&);
    bool MayReplace(const Ref<Module>&) const;

    int _maxTurn = 1;  // how many more turns may go to one side than to the other
};

}  // namespace Brimvale::LevelGenerator
