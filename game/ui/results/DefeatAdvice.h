// Tells who has lost a level what stopped him, and what helps against it.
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
    Ref<BetterGear> Gear;  // its advice comes first
    std::string Shot;      // "{0} stopped you."
    std::string StaysOut;  // the advice, whoever fired, for who was out of cover too long
    std::string Endless;   // the advice where more and more enemies come until a clock has run out
    std::string Scope;     // the advice for who lay behind a scope, where nobody ducks
    Way Grenade, Blast, Gas, Fire;

    void OnEnabled() override;

private:
    Way Explain(const DamageData& hit, const Ref<SceneObject>& killer) const;
};
RECORD(DefeatAdvice::Way, Cause, Advice)
