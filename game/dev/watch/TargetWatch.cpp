/*
 * Measures how long each fighting enemy stays out of reach while the player looks out of his
 * shelter. On every look the enemies that can't be hit carry their seconds over into a fresh map,
 * which then replaces the old one. An enemy that can be hit even once, or no longer fights, is
 * left out and starts again from zero.
 */
#include "game/dev/watch/TargetWatch.h"

#include "engine/render/camera/Camera.h"
#include "engine/ui/Ui.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/levels/fights/Sight.h"
#include "game/player/PlayerHumanoid.h"
#include "game/ui/controls/CrosshairZoneInput.h"

static constexpr double kLongest = 10;  // seconds; a covered belt may carry somebody along for seven

// A finger can aim only where nothing but the crosshair's zone gets the touch.
static bool IsBelowControl(Vec3 point) {
    Vec3 seen = Camera::Main()->ToScreen(point);
    const SceneObject* above = Ui::HitTest({seen.x, seen.y});
    return above && !above->GetComponentInParent<CrosshairZoneInput>();
}

static bool CanHit(const HumanoidBody& body) {
    auto isFree = [](Vec3 point) { return Sight::CanHit(point) && !IsBelowControl(point); };
    // One free point of the three is enough, so a guard with only his head showing counts as a
    // target.
    return isFree(body.Head->Position()) || isFree(body.SpineMid->Position()) ||
           isFree(body.Hips->Position());
}

void TargetWatch::Look(const PlayerHumanoid& player, const Say& say) {
    // The clock is read before the early return, so time spent in hiding is never added. With
    // looks 0.25 s apart, the 40th makes exactly 10 s and passes; the 41st makes 10.25 s and is
    // reported.
    double passed = Time::Now - std::exchange(_last, Time::Now);
    const Humanoid& soldier = *player.Controlled;
    if (!soldier.CombatController->LookOut->IsLookOut) return;
    Ui::ForceLayout();
    std::map<const HumanoidBot*, double> safe;
    for (const Ref<HumanoidBot>& bot : World::FindAll<HumanoidBot>()) {
        bool fights = bot->SelfTarget->IsActive() && player.Faction.IsEnemy(bot->SelfTarget->Tag);
        if (!fights || CanHit(*bot->Controlled->Body)) continue;
        double seconds = safe[bot.Get()] = _safe[bot.Get()] + passed;
        if (seconds > kLongest) return say(bot->Obj(), "can't be hit from the shelter");
    }
    _safe = std::move(safe);
}
