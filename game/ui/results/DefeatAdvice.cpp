#include "game/ui/results/DefeatAdvice.h"

#include "game/core/Services.h"
#include "game/levels/fights/GuardWave.h"
#include "game/player/Exposure.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/sight/LastView.h"
#include "game/player/scope/ScopePoint.h"
#include "game/weapons/targets/Threat.h"

DESCRIBE(DefeatAdvice) {
    FIELDS(CauseView, AdviceView, Gear, Shot, StaysOut, Endless, Scope, Grenade, Blast, Gas, Fire);
    NEEDS(CauseView, AdviceView, Gear);
}

static bool IsHoldingOut() {
    return std::ranges::any_of(World::FindAll<GuardWave>(), [](const Ref<GuardWave>& wave) {
        return wave->IsEndless && wave->IsFighting();
    });
}

static bool FellAtScope() {
    constexpr float kNear = 3;  // metres
    Vec3 player = The<PlayerHumanoid>->Obj().Position();
    return std::ranges::any_of(World::FindAll<ScopePoint>(), [&](const Ref<ScopePoint>& point) {
        return Length(point->Obj().Position() - player) < kNear;
    });
}

void DefeatAdvice::OnEnabled() {
    auto lastView = World::Find<LastView>();
    Way way;
    if (lastView && lastView->ShowsDeath())
        way = Explain(lastView->Hit(), lastView->Killer());  // otherwise the time ran out
    if (std::string better = Gear->Advice(); !better.empty()) way.Advice = better;
    if (!way.Cause.empty()) CauseView->SetText(way.Cause);
    if (!way.Advice.empty()) AdviceView->SetText(way.Advice);
}

DefeatAdvice::Way DefeatAdvice::Explain(const DamageData& hit, const Ref<SceneObject>& killer) const {
    if (hit.Type == DamageTypes::Gas) return Gas;
    if (hit.Type == DamageTypes::Fire) return Fire;
    if (hit.ByGrenade) return Grenade;
    auto threat = killer ? killer->GetComponentInParent<Threat>() : nullptr;
    bool isBlast = hit.Type == DamageTypes::Explosion;
    if (isBlast && !(threat && threat->Blasts)) return Blast;
    if (!threat) {
        bool isFired = Length(hit.Direction) > 0;  // else it was the developers' kill command
        if (isFired) LogError(*this, "nobody is named for this hit:\n{0}", hit.Describe());
        return {};
    }
    std::string cause = Format(Shot, threat->Name);
    if (isBlast) return {cause, threat->Advice};
    if (IsHoldingOut()) return {cause, Endless};
    if (FellAtScope()) return {cause, Scope};
    bool wasOut = The<Exposure> && The<Exposure>->Danger() > 0;
    return {cause, wasOut ? StaysOut : threat->Advice};
}
