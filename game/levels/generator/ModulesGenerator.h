// Makes the chain of modules longer, one fitting piece at a time. A scene that doesn't live yet can also be
// changed in its middle.
#pragma once
#include <functional>

#include "game/levels/generator/ModulesController.h"

namespace Brimvale::LevelGenerator {

class ModulesGenerator : public Component {
    COMPONENT(ModulesGenerator, Component)
public:
    Ref<ModulesController> Controller;
    Ref<ModulesSetSO> ModulesSet;

    // None when nothing fits; the log tells so.
    Ref<Module> GenerateNext();
    Ref<Module> GenerateNextNoRepeatLast();
    Ref<Module> GenerateNextNoRepeat();

    // Only before the scene lives.
    Ref<Module> Replace(Ref<Module> module);
    Ref<Module> Replace(Ref<Module> module, Ref<Prefab> prefab, Ref<ModuleVariationSO> variation);
    Ref<Module> ReplaceVariant(Ref<Module> module);  // by another one of its own variation

    void RemoveLast();
    void Clear();
    void RebuildChain();  // each module's entry comes to lie on the exit before it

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

    int _maxTurn = 1;  // how often the path may bend to one side more than to the other
};

}  // namespace Brimvale::LevelGenerator
