// After a lost level, tells the player what stopped him, and what helps against it.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/core/damage/DamageData.h"
#include "game/ui/results/BetterGear.h"

class DefeatAdvice : public Component {
    COMPONENT(DefeatAdvice, Component)
public:
    struct Way {
        std::string Cause, Advice;
    };

    Ref<Label> CauseView, AdviceView;
    Ref<BetterGear> Gear;  // its advice takes precedence
    std::string Shot;      // "{0} stopped you."
    std::string StaysOut;  // the advice, whoever fired, after too long out of cover
    std::string Endless;   // the advice where enemies keep coming until a countdown ends
    std::string Scope;     // the advice after a death at a scope, where he can't duck
    Way Grenade, Blast, Gas, Fire;

    void OnEnabled() override;

private:
    Way Explain(const DamageData& hit, const Ref<SceneObject>& killer) const;
};
RECORD(DefeatAdvice::Way, Cause, Advice)
